using Box = Banners.Battle_Embattle_BoxInfo;
using StepInfo = Banners.BattleGuideMgr.StepInfo;

namespace Banners;

/// <summary>The tutorials that rearrange the line-up by profession. Each adds only the moves that are still missing.</summary>
public sealed partial class BattleGuideInfo
{
    const int Lanes = BattleField.LINE_NUM, FrontRight = 3;

    /// <summary>Where a rider goes when the slot beside the front middle is taken, best first.</summary>
    static readonly int[] riderBoxes_ = [3, 0, 4, 8, 5, 9, 13, 10, 14];

    static E_g_profession? ProfessionIn(Box box) => (E_g_profession?)box.hero?.heroStat.prof;

    static bool HasLancer(Box box) => ProfessionIn(box) is E_g_profession.lancer;

    static bool HasRider(Box box) => ProfessionIn(box) is E_g_profession.rider;

    static bool HasSpears(Box box) => ProfessionIn(box) is E_g_profession.lancer or E_g_profession.siege or E_g_profession.axe;

    static bool IsMounted(Box box) => ProfessionIn(box) is E_g_profession.rider or E_g_profession.elephant or E_g_profession.cavalry;

    /// <summary>Battle 3-4, after a try with fewer than three stars: spears wait for the enemy's leader, and his lane is cleared before them.</summary>
    public List<StepInfo> Battle_Guide_3_4()
    {
        const ushort leader = 54073;
        if (BattleStopping.SpearAdvice.get(0) != 1) return [];
        if (OwnBoxes.Find(HasSpears) is not { } spears) return Skip("没有枪兵跳过引导");
        if (Screen.remote_BoxsInfo.Find(b => b.hero?.hero_id == leader) is not { } enemy)
        {
            Log.Error($"敌方没有{leader},跳过引导");
            return [];
        }
        if (enemy.row == 2) return Skip($"{leader}在最后一排,无法引导到他的后面");

        var behind = OwnBox(enemy.id + Lanes);
        List<StepInfo> steps = spears == behind ? [] : [Drag(spears, behind)];
        var blockers = OwnBoxes.FindAll(b => b.line.lineId == enemy.line.lineId && b.row <= enemy.row && (b == spears ? behind : b).hero is not null);
        HashSet<int> reserved = [FrontMiddle, FrontRight, behind.id];
        bool isMiddleFree = OwnBox(FrontMiddle).hero is null, isRightFree = OwnBox(FrontRight).hero is null;
        foreach (var blocker in blockers)
            if (PlaceFor(blocker == spears ? behind : blocker) is { } place && place != blocker) steps.Add(Drag(blocker, place));

        var rider = OwnBoxes.Find(b => IsMounted(b) && !reserved.Contains(b.id) && !blockers.Contains(b));
        if (rider != null && !IsMounted(OwnBox(FrontRight)) && (OwnBox(FrontRight).hero is null ? OwnBox(FrontRight) : FirstFree(riderBoxes_)) is { } flank)
            steps.Add(Drag(rider, flank));

        BattleStopping.SpearAdvice.set(2);
        return [.. steps, Tip(SpeechTip(MainGuide, "fguide_dialog_Guide_3_8_2", 0, -100))];

        Box? PlaceFor(Box source)
        {
            if (ProfessionIn(source) is E_g_profession.infantry or E_g_profession.saboteurs && isMiddleFree)
            {
                isMiddleFree = false;
                return OwnBox(FrontMiddle);
            }
            if (!IsMounted(source) || !isRightFree) return FirstFree(Enumerable.Range(0, BattleSetup.Boxes));
            isRightFree = false;
            return OwnBox(FrontRight);
        }

        Box? FirstFree(IEnumerable<int> ids) => ids.Select(OwnBox).FirstOrDefault(b => b.hero is null && reserved.Add(b.id));
    }

    /// <summary>Battle 5-4: a lancer in the front middle slot with a rider behind him.</summary>
    public List<StepInfo> Battle_Guide_5_4()
    {
        var front = OwnBox(FrontMiddle);
        var second = OwnBox(FrontMiddle + Lanes);
        if (OwnBoxes.FindLast(HasLancer) is not { } lancer || !OwnBoxes.Exists(HasRider)) return Skip("缺少lancer或者rider");
        if (HasLancer(front)) return HasRider(second) ? Skip("不需要调位置") : RiderMove();
        return [Drag(lancer, front, SpeechTip(MainGuide, "battle_guide_info_10030_1", 0, -150)) with { cb = () => Runner.startGuideBattle(RiderMove()) }];

        // Planned only after the lancer's move, which may have swapped the rider away.
        List<StepInfo> RiderMove() => HasRider(second) ? [] : [Drag(OwnBoxes.Find(HasRider)!, second)];
    }

    /// <summary>Battle 6-4: lancers in the two front slots of lane 3 with a rider behind them.</summary>
    public List<StepInfo> Battle_Guide_6_4()
    {
        var front = OwnBox(FrontRight);
        var middle = OwnBox(FrontRight + Lanes);
        var back = OwnBox(FrontRight + 2 * Lanes);
        if (OwnBoxes.FindAll(HasLancer) is not [var first, .., var second] || OwnBoxes.FindLast(HasRider) is not { } rider) return Skip("缺少lancer或者rider");
        if (HasLancer(front) && HasLancer(middle) && HasRider(back)) return Skip("不需要调位置");

        // The moves are played through on a copy, because each may swap a hero whom a later one needs.
        var planned = OwnBoxes.ToDictionary(b => b, ProfessionIn);
        List<StepInfo> steps = [];
        Fill(front, E_g_profession.lancer, first, "跳过第一部引导", SpeechTip(SecondGuide, "battle_guide_info_10038_1", 0, 100));
        if (second == front) second = first;
        Fill(middle, E_g_profession.lancer, second, "跳过第二部引导");
        Fill(back, E_g_profession.rider, rider, "跳过第三部引导");
        return steps;

        void Fill(Box place, E_g_profession profession, Box from, string skipped, UIForceGuide.TipsInfo? tip = null)
        {
            if (planned[place] == profession)
            {
                DebugMgr.LogWarning(skipped, "");
                return;
            }
            steps.Add(Drag(from, place, tip));
            (planned[place], planned[from]) = (planned[from], planned[place]);
            if (rider == place) rider = from;
        }
    }
}
