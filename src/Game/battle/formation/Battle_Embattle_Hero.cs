namespace Banners;

/// <summary>The card over an army on the formation screen: who leads it, and in what condition he goes into battle.</summary>
public sealed partial class Battle_Embattle_Hero : UiComponent
{
    const int ShortName = 3;
    const string Address1 = "player_address_1", Address2 = "player_address_2";

    public SpriteSet DBSoldierType = null!, DBHeroIcon = null!;

    /// <summary>One for each rarity, the lowest first.</summary>
    public List<UITextStyle> hudHeroNameColorAsset = [];

    public Image HeroIcon = null!, SoldierType = null!, HPBar = null!, FuryBar = null!;
    public UIText HeroName = null!, TalkText = null!;
    public OpacityGroup BubbleCG = null!;
    public Battle_Embattle_Cost m_Cose = null!;
    public SceneObject m_BossBox = null!, m_HelpObj = null!, m_Ban = null!;

    /// <summary>The plate grows with long names.</summary>
    public float shortWidth = 100, longWidth = 124;

    Coroutine? talk_;

    /// <param name="isNpc">The hero is on the opposing side.</param>
    /// <param name="hp">From 0 to 1, like fury.</param>
    /// <param name="pos">His place in the formation.</param>
    public void Initialize(HeroState h, bool isNpc, float hp, float fury, int pos)
    {
        m_Cose.init(h.cost);
        m_Cose.Object.IsActive = !isNpc;
        HeroIcon.Show(DBHeroIcon, isNpc ? h.npcHeroIcon : h.heroStat.icon);
        m_Animator.Object.IsActive = !isNpc && BattleMgr.inst!.info.type is not E_g_battle_type.study;
        ShowTalk(h.emBattleTalk);
        PlaceTalk(isBelow: pos >= BattleField.LINE_NUM);
        m_BossBox.IsActive = isNpc && IsBoss(h, pos);
        string name = isNpc && BattleMgr.inst!.info.type is not E_g_battle_type.battleED ? h.npcHeroName : h.name;
        HeroName.PlainText = name;
        if (hudHeroNameColorAsset.Count > 0) HeroName.style = hudHeroNameColorAsset[Math.Clamp(h.rarity - 1, 0, hudHeroNameColorAsset.Count - 1)];
        Rect.Width = name.Length <= ShortName ? shortWidth : longWidth;
        SoldierType.Show(DBSoldierType, (isNpc ? h.npcProfession : h.heroStat.prof).ToString());
        (HPBar.Fill, FuryBar.Fill) = (hp, fury);
        m_HelpObj.IsActive = !isNpc && h.isMineNpcHero;
        Banned(false);
    }

    public void Banned(bool r) => m_Ban.IsActive = r;

    static bool IsBoss(HeroState h, int pos) => BattleMgr.inst!.info.LegionRow(h, pos) is { hero_isShowkilledAnim: not 0 };

    /// <summary>The line may address the player in one of two forms.</summary>
    void ShowTalk(string key)
    {
        Stop(talk_);
        BubbleCG.Object.IsActive = key != "";
        if (key == "") return;
        string form = GameMgr.inst.playerState is { playerInfo.gender: not 0 } ? "_female" : "_male", text = Localization.findLocText(key);
        string address = text.Contains("{" + Address1 + "}", StringComparison.Ordinal) ? Address1 : Address2;
        TalkText.PlainText = text.Replace("{" + address + "}", Localization.findLocText(address + form), StringComparison.Ordinal);
        if (Object.IsActiveInHierarchy) talk_ = Run(doTalk());
    }

    /// <summary>Above the second row the powers of both armies would cover the words.</summary>
    void PlaceTalk(bool isBelow)
    {
        var bubble = BubbleCG.Object;
        bubble.LocalScale = TalkText.Object.LocalScale = new(1, isBelow ? -1 : 1, 1);
        bubble.LocalPosition = bubble.LocalPosition with { Y = MathF.Abs(bubble.LocalPosition.Y) * bubble.LocalScale.Y };
    }

    protected override void Enabled()
    {
        if (BubbleCG.Object.IsActive) talk_ = Run(doTalk());
    }

    /// <summary>His bubble covers the card of the hero behind him, not the other way round.</summary>
    IEnumerator<Wait> doTalk()
    {
        Object.MoveLast();
        while (true)
        {
            BubbleCG.Alpha = 1;
            yield return Wait.Game(5);
            yield return Wait.For(BubbleCG.FadeTo(0, 1));
            yield return Wait.Game(5);
        }
    }
}
