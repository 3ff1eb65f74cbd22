namespace Banners;

/// <summary>Chests from which one hero is to be picked.</summary>
public sealed class UI_ChooseReward : UI_HalfScreenWindow
{
    public SceneObject Grid = null!, SelectBorder = null!;
    public UI_HeroCard m_CardTemplate = null!;
    public UIText Desc = null!;

    ushort itemId;
    uint number;
    g_rewards? choosedRwd;

    void OnOpen(UI_ChooseReward_chooseReward data)
    {
        itemId = data.boxId;
        number = data.number;
        Desc.TranslateText = "ui_chooseReward_desc";
        uint set = GameMgr.inst.g_itembox_k[itemId].value0;
        foreach (var row in GameMgr.inst.g_rewards_k.Values.Where(r => r.id == set).OrderBy(r => r.index))
        {
            var card = m_CardTemplate.Copy(Grid, isActive: true);
            card.Initialize(new HeroState(GameMgr.inst.g_hero_k[(ushort)row.reward_id], GameMgr.inst.playerState), true, true);
            if (choosedRwd is null) Set(card, row);
            card.AddClick(() => Set(card, row));
        }
    }

    void Set(UI_HeroCard card, g_rewards row)
    {
        if (choosedRwd is null) SelectBorder.GetOrAdd<OpacityGroup>().FadeTo(0.35f, 0.5).Loop(Loop.PingPong);
        choosedRwd = row;
        SelectBorder.SetParent(card.Object, keepWorld: false);
        SelectBorder.IsActive = true;
    }

    public void OnButtonGet()
    {
        if (choosedRwd is not { } row) return;
        this.Request<cs_rewards_sweep>(answer => GameMgr.inst.playerState.itemStates[itemId].openBox(answer, row.index, number), rewards =>
        {
            close();
            UI_Loot.Show(RwdUtil.CombineCSRewards([.. rewards.rewards_l]));
        });
    }
}
