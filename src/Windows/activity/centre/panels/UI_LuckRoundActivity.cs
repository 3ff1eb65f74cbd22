/*
 * Created lays the cells out as a ring, and their order in RwdsCell is both the order of the prize
 * list and the path of the light. Fill follows the wheel's events and draws its state.
 * OnButtonRoll requests a draw, DoRollToIndex moves the light to the prize, and EndRoll finishes
 * on success and failure alike. RollBlock's active flag marks a draw in progress: while it is set,
 * events cause no redraw and LateUpdate fetches no list.
 */
namespace Banners;

/// <summary>The wheel of fortune: a light runs round a ring of prizes and stops on the one that the server has picked.</summary>
public sealed class UI_LuckRoundActivity : ActivityPanel
{
    /// <summary>
    /// Seconds that LateUpdate waits from one request for a new list to the next.
    /// </summary>
    const double RetryInterval = 5;

    public UI_LuckRoundActivity_Item ItemCell = null!;
    public SceneObject ItemContainer = null!, HighlightIcon = null!, RollBlock = null!, FreeText = null!, RollHintIcon = null!;
    public Vector2 ItemSize, ItemSpacing;
    public UI_ComRes RefreshListCost = null!, RollCost = null!;
    public Slider LuckValueFill = null!;
    public UIText LuckValueText = null!;
    public UI_LuckRoundActivity_LuckRoster Roster = null!;

    /// <summary>Cells in a row, laps before the stop, and steps after which the light slows down.</summary>
    public int Col = 4, RollCircle = 2, ChangeSpeedNeedRollNum = 5;

    /// <summary>The seconds that each slow-down adds to a step.</summary>
    public float SpeedCoeff = 0.03f;

    readonly List<UI_LuckRoundActivity_Item> RwdsCell = [];
    double nextRequest_;

    /// <summary>The index of the cell that was lit last.</summary>
    public int LitCell { get; private set; }

    static ActivityLuckRound Wheel => ps.LuckRoundActivity;

    /// <summary>Clockwise round a grid of three rows.</summary>
    protected override void Created()
    {
        // With 4 columns the ring is 0, 1, 2, 3, 7, 11, 10, 9, 8, 4: the top row, the right edge,
        // the bottom row backwards, the left edge. That makes 2 * Col + 2 = 10 cells, and the
        // inner places 5 and 6 stay empty.
        int[] ring = [.. Enumerable.Range(0, Col), 2 * Col - 1, .. Enumerable.Range(2 * Col, Col).Reverse(), Col];
        foreach (int place in ring)
        {
            var cell = ItemCell.Copy(ItemContainer, isActive: true);
            // The offset is added to the template's own position, which is that of the top left
            // cell. Place 7 lies three cells to the right and one down, hence the negative y.
            cell.Rect.AnchoredPosition += GetPosByIdx(place);
            RwdsCell.Add(cell);
        }
    }

    /// <summary>The position of a grid index, relative to the top left cell.</summary>
    Vector2 GetPosByIdx(int index) => (ItemSize + ItemSpacing) * new Vector2(index % Col, -(index / Col));

    protected override void Fill()
    {
        FollowWhileEnabled(Wheel, w => ref w.eventActivityUpdate, RedrawUnlessRolling);
        FollowWhileEnabled(Wheel, w => ref w.eventRefreshRewardList, RedrawUnlessRolling);
        FollowWhileEnabled(Wheel, w => ref w.eventLuckRankUpdate, RedrawUnlessRolling);
        RedrawUnlessRolling();
    }

    /// <summary>The pushes of a draw come before its reply, and must not give the prize away.</summary>
    void RedrawUnlessRolling()
    {
        if (!RollBlock.IsActive) Redraw();
    }

    void Redraw()
    {
        // Cells beyond the end of the prize list get null and hide their item.
        foreach (var (i, cell) in RwdsCell.Index()) cell.Initialize(Wheel.Rwds.ElementAtOrDefault(i));
        bool isFree = Wheel.ResNumber == 0;
        FreeText.IsActive = isFree;
        RollHintIcon.IsActive = isFree && Wheel.IsVaild;
        RollCost.Object.IsActive = !isFree;
        RollCost.InitByRes((E_g_res_type)Wheel.ResType, Wheel.ResNumber);
        RefreshListCost.InitByRes(ActivityLuckRound.ResetResType, ActivityLuckRound.ResetResNumber);
        // At least 1, because the next line divides by it.
        int fullLuck = Math.Max(TableUtil.GetGlobalVarInt(E_g_global_var.lucky_round_luck_number), 1);
        LuckValueFill.Value = (float)Wheel.LuckyNumber / fullLuck;
        LuckValueText.PlainText = $"{Wheel.LuckyNumber}{StringUtil.Slash(18)}{fullLuck}";
        Roster.Show(Wheel.Records);
    }

    /// <summary>Fetches a new list when the old one has run out: without the overlay, and not too often when the server refuses.</summary>
    protected override void LateUpdate()
    {
        // Goes on when the list is invalid or its timer has run out, provided that the interval
        // has passed and no draw is in progress.
        if (Wheel is { IsVaild: true, NextUpdateTimer.isTimeout: false } || World.Clock.RealTime < nextRequest_ || RollBlock.IsActive) return;
        // Set before the request, so a refusal or a slow reply does not lead to another request on
        // the next frame.
        nextRequest_ = World.Clock.RealTime + RetryInterval;
        if (ps.ActivitySlot(Type).IsStart) Wheel.RequestLuckRoundState(() => { });
    }

    public void OnButtonRoll()
    {
        if (!ps.isEnoughResource((E_g_res_type)Wheel.ResType, Wheel.ResNumber))
        {
            UITools.NotEnoughTipsRes(Wheel.ResType);
            return;
        }
        // The ids are copied before the request, because the draw's pushes may change Wheel.Rwds
        // before the reply comes. The ring still shows the old list then, so the prize's index has
        // to be looked up in the old order.
        var shown = Wheel.Rwds.ConvertAll(prize => prize.Id);
        RollBlock.IsActive = true;
        // A missing result means failure; the error argument is not looked at.
        this.Await<cs_error, cs_activity_lucky_round_result?>(Wheel.RequestLuckyDraw, (_, won) =>
        {
            if (won is not null)
            {
                RunToEnd(DoRollToIndex(shown.IndexOf(won.id), won.reward));
                return;
            }
            Requests.ShowFailure();
            EndRoll();
        });
    }

    IEnumerator<Wait> DoRollToIndex(int index, cs_rewards reward)
    {
        HighlightIcon.MakeRect().AnchoredPosition = RwdsCell[0].Rect.AnchoredPosition;
        HighlightIcon.IsActive = true;
        // The laps come first, then the way to the prize. For index 3 with 10 cells and 2 laps the
        // steps run from 0 to 23, and 23 % 10 = 3 is the cell where the light stops.
        for (int step = 0; step <= index + RwdsCell.Count * RollCircle; step++)
        {
            LitCell = step % RwdsCell.Count;
            // The integer division raises the duration in stages: with the defaults steps 0 to 4
            // take 0.03 s, steps 5 to 9 take 0.06 s, and step 23 takes 0.15 s.
            float duration = SpeedCoeff * (1 + step / ChangeSpeedNeedRollNum);
            // Slightly shorter than the wait, so that one slide is over before the next begins.
            HighlightIcon.SlideTo(RwdsCell[LitCell].Rect.AnchoredPosition, duration * 0.99).RealTime();
            yield return Wait.Real(duration);
        }
        yield return Wait.Real(0.4f);
        UI_Loot.Show(reward);
        EndRoll();
    }

    /// <summary>
    /// Draws directly, without the check of RedrawUnlessRolling, and so catches up on the changes
    /// that were held back during the draw.
    /// </summary>
    void EndRoll()
    {
        RollBlock.IsActive = HighlightIcon.IsActive = false;
        Redraw();
    }

    public void OnButtonRefreshList()
    {
        if (Wheel.CanRefreshList) this.Request(Wheel.RequestReset);
        else UITools.NotEnoughTipsRes(ActivityLuckRound.ResetResType);
    }

    public void OnButtonPreviewBestItem() => UIWindowMgr.open("UI_Reward_Box", new UI_RewardBox_OpenParam(
        ps.get_show_reward((ushort)E_g_show_rewards_type.lucky_round), RewardBoxState.Close, null, false, "ui_com_btn_yes", "ui_luckround_bestitem", false));
}

public sealed class UI_LuckRoundActivity_Item : UiComponent
{
    public UIItem Item = null!;
    public SceneObject SelectedPne = null!;

    public void Initialize(ActivityLuckRoundReward? prize)
    {
        // A cell has room for one item, so the first entry of the prize's reward is shown.
        var reward = prize is null ? null : RwdUtil.ToListingRwd(prize.Rwd, true, true).FirstOrDefault();
        Item.Object.IsActive = reward is not null;
        if (reward is not null) Item.InitByReward(reward);
        SelectedPne.IsActive = prize is { IsGot: true };
    }
}

/// <summary>The latest big winners, newest first.</summary>
public sealed class UI_LuckRoundActivity_LuckRoster : UiComponent
{
    public UIText Cell = null!;
    public SceneObject Lines = null!, Empty = null!;

    public void Show(List<ActivityLuckRoundRank> winners)
    {
        Empty.IsActive = winners.Count == 0;
        Lines.DestroyChildren();
        // Called as a static method because List's own Reverse would turn round the list in place,
        // and that list belongs to the wheel's state.
        foreach (var winner in Enumerable.Reverse(winners))
        {
            byte type = (byte)winner.RewardType;
            ushort id = (ushort)winner.RewardId;
            string prize = StringUtil.ToColor(StringUtil.ToLocal(RwdUtil.GetName(type, id)), RwdUtil.GetRarity(type, id));
            // A number of 0 is left out of the line.
            Cell.Copy(Lines, isActive: true).PlainText = $"{winner.PlayerName}[N]{prize}{(winner.RewardNumber > 0 ? $" x{winner.RewardNumber}" : "")}";
        }
    }
}
