namespace Banners;

/// <summary>Announces a travelling merchant: who he is, the time left, and a button to go to him.</summary>
public sealed class UI_NPCNotice : UI_HalfScreenWindow
{
    public TextureLoader NPCIcon = null!;
    public UIText m_DescText = null!;
    public Button m_GotoBtn = null!;

    ushort npcId_;
    uint? minutes_;

    static MysticShopState Shop => GameMgr.inst.playerState.mysticShopState;

    void OnOpen(UI_NPCNotice_OpenParam data)
    {
        npcId_ = data.npcId;
        Shop.ResetMysticShop();
        if (GameMgr.inst.g_npc_k.TryGetValue(npcId_, out var npc)) NPCIcon.SetPath("UI/HeroPortrait_337424/" + npc.bust);
        ShowTime();
        m_GotoBtn.Click.Add(Go);
    }

    void ShowTime()
    {
        uint minutes = (uint)(Shop.timer.remain / 60 % 60);
        if (minutes_ == minutes) return;
        minutes_ = minutes;
        m_DescText.format("ui_store_mysticstore_desc", true, minutes);
    }

    protected override void Update()
    {
        ShowTime();
        if (Shop.timer.isTimeout) close();
    }

    void Go()
    {
        close();
        if (Client.Current.Find<ITownRoom>() is { } town)
        {
            town.moveToNpc(npcId_, false);
            UIWindowMgr.closeAll();
            return;
        }
        GameMgr.inst.ui.UISceneEvent_add(UISceneEventType.go_to_mysteryShop, npcId_);
        GameMgr.inst.scenes.enterHomeTown(new(EnterSceneCB.Type.goToMysteryShop));
    }
}
