namespace Banners;

/// <summary>
/// The dialogue window. There is one speaker if all lines come from the left, otherwise two. A town NPC also offers its feature or completes the current
/// quest.
/// </summary>
public sealed partial class UI_Talk : BackKeyEvent
{
    public SceneObject OperateBtn = null!;
    public UIText OperateBtnDesc = null!;
    public SpriteLoader OperateBtnIcon = null!;

    List<g_talk> gTalks_ = [];
    bool isGuideTalk_, isTwoTalk_, isNeedPlaySound_;
    int talkIndex_ = -1;
    OpenData? _openData;
    Room? room_;

    /// <summary>The dialogue on the screen.</summary>
    public uint talkId => _openData is UI_Talk_TalkData talk ? talk.talkId : 0;

    static PlayerState Player => GameMgr.inst.playerState;

    g_talk? Line => gTalks_.ElementAtOrDefault(talkIndex_);

    protected override void Created()
    {
        isNeedPlaySound_ = !SettingUtil.Get<bool>(SettingUtil.System_Sound);
        foreach (var part in m_TwoGo) part.IsActive = false;
        HideAnimEffects();
        m_LeftAnim.IsEnabled = m_RightAnim.IsEnabled = OperateBtn.IsActive = false;
    }

    protected override void Destroyed() => Room.inst.Live()?.tryUnFocus();

    /// <summary>The window waits while a duel is fought. The player then comes back to the gate, far from whom he talked to.</summary>
    protected override void Update()
    {
        if (room_ is { } && room_ == null) CloseTalk();
    }

    public void OnOpen(UI_Talk_NpcData data)
    {
        room_ = Room.inst;
        if (!GameMgr.inst.g_npc_k.TryGetValue(data.npcId, out var npc))
        {
            Log.Error($"There is no NPC {data.npcId} to talk to.");
            CloseTalk();
            return;
        }
        // Before he has the level for the step, the player hears what the NPC says to anybody: the step's dialogue would lead to nothing.
        var task = Player.curGuideState is { canTalkComplete: GuideState.E_CanTalkComplete.OK } step && step.guide.value0 == data.npcId ? step.guide : null;
        isGuideTalk_ = task is { };
        OnOpen(new UI_Talk_TalkData(task is { } ? (uint)task.value1 : npc.dialogue) { IsSceneEventWindow = data.IsSceneEventWindow });
        if (!isGuideTalk_) SetNpcOperateInfo(npc);
    }

    public void OnOpen(UI_Talk_TalkData data)
    {
        talkIndex_ = -1;
        _openData = data;
        gTalks_ = [.. GameMgr.inst.g_talk_k.Values.Where(t => t.id == data.talkId).OrderBy(t => t.index)];
        isTwoTalk_ = gTalks_.Exists(t => t.isLeft != 1);
        if (isTwoTalk_)
        {
            m_OneTalkBg.IsActive = m_LeftAnim.Object.IsActive = m_RightAnim.Object.IsActive = false;
            foreach (var part in m_TwoGo) part.IsActive = true;
        }
        tryPlayNextTalk();
    }

    /// <summary>A touch on the window.</summary>
    public void next()
    {
        if (isNeedWait_ || Line is not { } line) return;
        if (line.heroIdToShow_whenFinish != 0)
            UIWindowMgr.open("UI_HeroShow", new UI_HeroShow_Data(line.heroIdToShow_whenFinish, tryPlayNextTalk));
        else tryPlayNextTalk();
    }

    public void tryPlayNextTalk()
    {
        talkIndex_++;
        if (Line is { } line) SetTalkInfo(line);
        else TalkDone();
    }

    /// <summary>Asks the server to complete the quest; the dialogue closes whatever the response.</summary>
    public void TalkDone()
    {
        if (!isGuideTalk_ || Player.curGuideState is not { } step)
        {
            CloseTalk();
            return;
        }
        this.Await<cs_rewards?>(step.talkComplete, rewards =>
        {
            if (rewards is { } && !RwdUtil.IsEmpty(rewards))
            {
                var loots = new Loots();
                loots.InitBy_Rewards(rewards, overlap: true, dontShowHeroAnim: false);
                UIWindowMgr.UISceneEvent_add(UISceneEventType.guide_loot_by_npc_and_talk, loots);
            }
            CloseTalk();
        });
    }

    public void CloseTalk()
    {
        if (UIWindowMgr.inst != null) this.closeWindow();
        else Object.IsActive = false;
        if (_openData is UI_Talk_TalkData { callback: { } ended }) ended();
    }

    public void SetNpcOperateInfo(g_npc npc)
    {
        if (npc.function_type == 0) return;
        OperateBtnIcon.SetPath("UI/Textures/NPCOperateIcon/" + FuncUtil.GetIcon(npc.function_type));
        m_OneTalkArrow.IsActive = false;
        OperateBtnDesc.TranslateText = StringUtil.FuncName(npc.function_type);
        OperateBtn.Name = UIForceGuide.getName_NpcStore_Btn();
        OperateBtn.IsActive = true;
        OperateBtn.Get<Button>()!.Click.Add(() =>
        {
            CloseTalk();
            FuncUtil.OpenWindowByFunctionType(npc.function_type);
        });
    }
}
