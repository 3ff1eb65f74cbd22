using Box = Banners.Battle_Embattle_BoxInfo;
using StepInfo = Banners.BattleGuideMgr.StepInfo;

namespace Banners;

/// <summary>The tutorials of the first story battles, which teach placing and moving heroes.</summary>
public sealed partial class BattleGuideInfo
{
    const int MiddleLane = 2, FrontMiddle = 2;

    /// <summary>Battle 1-1: a second hero goes into the front middle slot, and the battle is started.</summary>
    public List<StepInfo> Battle_Guide_1_1()
    {
        const ushort hero = 13052;
        if (BoxOf(hero) != null) return Skip($"阵容上已经有{hero}了");
        if (PlacementError(hero) is { } reason) return Skip(reason);
        if (!OwnBox(FrontMiddle).isCanAdd) return Skip("最前一排中间位置已经有人了....");
        var start = Click(Screen.m_Btn_Start.Object, then: Start) with { isScripted = true, endsOnPress = true };
        return [Place(hero, OwnBox(FrontMiddle), SpeechTip(MainGuide, "battle_guide_info_10000_3", 110, -110), start, picksOnPress: true)];

        static void Start()
        {
            Log.Message("battle_EmBattle.start from Battle_Guide_10000_");
            Screen.start();
        }
    }

    /// <summary>Battle 1-4: a new hero goes into lane 3.</summary>
    public List<StepInfo> Battle_Guide_1_4()
    {
        const ushort hero = 12055;
        if (BoxOf(hero) != null) return Skip($"阵容上已经有{hero}了");
        if (PlacementError(hero) is { } reason) return Skip(reason);
        if (OwnBoxes.Find(b => b.isCanAdd && b.line.lineId == 3) is not { } box) return Skip("没有找到空位子...");
        var praise = Tip(SpeechTip(MainGuide, "battle_guide_info_10003_2", 0, 0)) with { endsOnPress = true };
        return [Place(hero, box, SpeechTip(MainGuide, "battle_guide_info_10003_1", 0, 130), praise)];
    }

    /// <summary>Battle 1-5: the middle lane is cleared.</summary>
    public List<StepInfo> Battle_Guide_1_5()
    {
        var sources = OwnBoxes.FindAll(b => b.line.lineId == MiddleLane);
        var destinations = OwnBoxes.Where(b => b is { hero: null, line.lineId: MiddleLane - 1 or MiddleLane + 1 });
        if (sources.TrueForAll(b => b.hero is null)) DebugMgr.LogWarning("跳过引导1-5", "");
        return
        [
            Tip(SpeechTip(MainGuide, "battle_guide_info_10004_1", 0, -100)),
            .. sources.Zip(destinations).Where(move => move.First.hero is not null).Select(move => Drag(move.First, move.Second)),
        ];
    }

    /// <summary>Battle 2-3: a new hero is placed, then dragged to the front middle slot.</summary>
    public List<StepInfo> Battle_Guide_2_3()
    {
        const ushort hero = 13045;
        if (BoxOf(hero) is { } placed)
        {
            DebugMgr.LogWarning("跳过上阵引导", "");
            return placed.id == FrontMiddle ? Skip("跳过拖拽引导") : [Drag(placed, OwnBox(FrontMiddle))];
        }
        if (PlacementError(hero) is { } reason) return Skip(reason);
        if (OwnBoxes.Find(b => b.isCanAdd && b.Object.IsActive) is not { } box) return Skip("突然想打人●▂●  ●０●  ●︿●  ●ω●  ●﹏●  ●△●  ●▽● ");
        return [Place(hero, box, SpeechTip(MainGuide, "battle_guide_info_10007_1", 0, 130), box.id == FrontMiddle ? null : Drag(box, OwnBox(FrontMiddle)))];
    }

    static Box? BoxOf(ushort heroId) => OwnBoxes.Find(b => b.hero?.hero_id == heroId);

    static string? PlacementError(ushort heroId) =>
        GameMgr.inst.playerState.heroStates.Values.FirstOrDefault(h => h.hero_id == heroId) is not { } hero ? $"当前没有{heroId}牌"
        : Screen.currentCost + hero.cost > Screen.maxCost ? "cost 不足"
        : !Screen.localBoxCanAdd ? "阵容满了..."
        : null;

    /// <summary>A click on an empty slot, which leads on to the hero's card in the selection window, and then to the last step.</summary>
    StepInfo Place(ushort heroId, Box box, UIForceGuide.TipsInfo tip, StepInfo? last, bool picksOnPress = false) => Click(box.Object, tip, () =>
    {
        Screen.onSelectBox(box, heroId);
        Run(Pick(heroId, box, last, picksOnPress));
    });

    static IEnumerator<Wait> Pick(ushort heroId, Box box, StepInfo? last, bool picksOnPress)
    {
        // The list ends in this frame; the player must not close the window before the next list begins.
        yield return Wait.Frame;
        Runner.waitToStart();
        yield return Wait.For(() => !UIWindowMgr.inst!.isOpeningWindow());
        yield return Wait.Frame;
        yield return Wait.Frame;
        var marker = UITools.FindChild(UIWindowMgr.inst!.getTopWindow(), UIForceGuide.getName_HeroSelect_Hero(heroId));
        if (marker is not { IsActiveInHierarchy: true } || marker.GetInParents<UI_HerolistCellCard>() is not { } card)
        {
            Runner.startGuideBattle(Skip($"没找到 {heroId} ...."));
            yield break;
        }
        Runner.startGuideBattle([Click(card.Object, then: Choose) with { isScripted = true, endsOnPress = picksOnPress }]);

        void Choose()
        {
            card.OnClick();
            if (box.hero is not null && last is not null) Runner.startGuideBattle([last]);
        }
    }
}
