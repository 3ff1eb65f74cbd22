/*
 * Draws one entry of the rival list and starts an attack on it. The scroller of UI_Arena calls
 * init when it fills a row, and again for the visible rows when the player's power changes, so
 * init sets every part anew. A click checks the energy, queries the rival and hands the answer to
 * ArenaAttack.Enter.
 */
namespace Banners;

/// <summary>A row of the arena: a rival with his defence, or the player himself.</summary>
public sealed class UI_Arena_Rival : UiComponent
{
    public UI_RankPlace m_Place = null!;
    public UI_PlayerIcon m_Icon = null!;
    public UIText m_Name = null!, m_Level = null!, m_Cost = null!;
    public UI_PowerShow m_Power = null!;
    public SceneObject m_OwnMark = null!, m_Challenge = null!, m_Tip = null!, m_LineUp = null!;

    /// <summary>Each covers an empty slot, which shows when it is hidden.</summary>
    public List<UIItem> m_Heroes = [];

    ArenaRival sta_ = null!;

    public void init(ArenaRival rivalSta, bool isForceGuide)
    {
        sta_ = rivalSta;
        var player = GameMgr.inst.playerState;
        var rival = rivalSta.rivalPlayerId;
        // The player's own row offers no attack, and neither does a rank that the model rules out.
        // Such a rival shows the tip instead of the button.
        bool isOwn = rival.id == player.playerId, canAttack = !isOwn && player.arenaState.canAttack(rivalSta.rank);
        m_Place.Init(rivalSta.rank);
        m_Icon.Show(rival.raw);
        m_Name.PlainText = rival.name;
        m_Level.format("ui_arena_rival_level", true, rival.level);
        // The player's own power is taken live, since the entry in the list is only as new as the
        // last fetch.
        m_Power.Initialize(isOwn ? player.playerInfo.power : rivalSta.power, UI_PowerShow.DescType.Power);
        m_OwnMark.IsActive = isOwn;
        m_LineUp.IsActive = !isOwn;
        m_Challenge.IsActive = canAttack;
        // A row can be filled again for another rival, so the plain name must be put back.
        // UI_Arena picks the last row but one: index 8 of 10.
        m_Challenge.Name = isForceGuide ? UIForceGuide.getName_Arean_Rival() : "Btn_Start";
        m_Tip.IsActive = !isOwn && !canAttack;
        m_Cost.format("<size=14>x</size>{0}", false, player.arenaState.needEnergy);

        foreach (var (slot, cell) in m_Heroes.Index())
        {
            // Slots beyond the end of the list give null. With three heroes, the cells from index
            // 3 on are hidden.
            var hero = rivalSta.heroFullInfoL.ElementAtOrDefault(slot)?.hero;
            cell.Object.IsActive = hero is not null;
            if (hero is not null) cell.InitByHero(hero.id, hero.level, hero.stage, hideCount: true);
        }
    }

    public void OnClicked()
    {
        // The row may show another rival by the time of the answer.
        var rival = sta_;
        if (!ArenaAttack.HasEnergy()) return;
        // The rank goes along as the row showed it, and Enter has an answer for a rank that has
        // changed. The rival's desc is read only once the answer is there.
        this.Await<ArenaState.ServerError>(answer => GameMgr.inst.playerState.arenaState.queryRival(answer, rival.rivalPlayerId.id, rival.rank),
            answer => ArenaAttack.Enter(answer, rival.desc, new() { type = E_g_battle_type.arena, ar = rival }));
    }

    public void OnClickLegion() => UIWindowMgr.open("UI_Lineup", new UI_Lineup_Data(sta_.heroFullInfoL, sta_.heroPowers));
}
