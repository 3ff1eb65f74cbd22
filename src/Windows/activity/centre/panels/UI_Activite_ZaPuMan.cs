/*
 * Runs a lucky draw in which the player smashes one of several piggy banks. updateReward builds a
 * prize cell and a piggy for each prize, and a click goes through OpenPuMan to the server. The
 * reply starts Reveal, which plays doShowReward: first the smashed piggy, then the others, then
 * the loot window, whose closing builds a new round. An active Mask marks a reveal in progress,
 * during which Fill must leave the piggies alone.
 */
using static Banners.ActivityLuckyDrawState;

namespace Banners;

/// <summary>The piggy banks. The server picks the prize; the other piggies then show what was not won.</summary>
public sealed class UI_Activite_ZaPuMan : ActivityPanel
{
    const float RevealPause = 1;

    public UI_ZaPuMan_Reward RewardCell = null!;
    public UI_ZaPuMan_PuMan PuMan = null!;
    public SceneObject RewardShow = null!, PuManList = null!, Mask = null!, Free = null!;
    public UIText Dates = null!, TimesTips = null!;
    public UI_ComRes Consume = null!;

    readonly List<UI_ZaPuMan_PuMan> puManList_ = [];

    static ActivityLuckyDrawState Draws => ps.luckyDrawState;

    protected override void Fill()
    {
        FollowWhileEnabled(Draws, d => ref d.eventUpdate, ShowCost);
        FollowWhileEnabled(ps.playerInfo, p => ref p.eventUpdateVip, ShowCost);
        Dates.PlainText = $"{formatDateTime(Draws.startTimer)} ~ {formatDateTime(Draws.endTimer)}";
        // A duel has interrupted the reveal, which goes on.
        if (!Mask.IsActive) updateReward();
    }

    /// <summary>To the nearest minute.</summary>
    static string formatDateTime(ServerTimer? timer) => timer?.locTime.AddSeconds(30).ToString(StringUtil.ToLocal("ui_activite_time_format")) ?? "";

    /// <summary>
    /// Starts a round from scratch. The list is cleared along with the children, since it would
    /// otherwise keep destroyed piggies for the next reveal.
    /// </summary>
    void updateReward()
    {
        Mask.IsActive = false;
        RewardShow.DestroyChildren();
        PuManList.DestroyChildren();
        puManList_.Clear();
        foreach (var prize in Draws.rwds.OrderBy(prize => prize.res_cnt))
        {
            RewardCell.Copy(RewardShow, isActive: true).Init(prize);
            var piggy = PuMan.Copy(PuManList, isActive: true);
            piggy.Object.Name = $"Piggy{puManList_.Count + 1}";
            // The variable belongs to this pass of the loop, so each button opens its own piggy.
            piggy.Btn.Click.Add(() => OpenPuMan(piggy));
            puManList_.Add(piggy);
        }
        ShowCost();
    }

    /// <summary>
    /// Also runs on its own when the draws or the VIP level change, so it touches only the cost and
    /// the remaining times, not the piggies. A cost of zero shows the free label in place of the
    /// price.
    /// </summary>
    void ShowCost()
    {
        var cost = Draws.nextLuckyDrawCons;
        Free.IsActive = cost.need_res_cnt == 0;
        Consume.Object.IsActive = cost.need_res_cnt > 0;
        Consume.InitByRes((E_g_res_type)cost.need_res_type, cost.need_res_cnt);
        TimesTips.format("ui_activite_times_tips", true, Draws.remainTimes);
    }

    /// <summary>
    /// Asks the state first and sends a request only when a draw is allowed. Which piggy was
    /// clicked isn't sent: it only decides where the won prize appears. Refusals other than those
    /// named here count as the activity having ended.
    /// </summary>
    void OpenPuMan(UI_ZaPuMan_PuMan piggy)
    {
        switch (Draws.CanDarw)
        {
            case LuckyDrawError.None:
                this.Request<cs_activity_luckyDraw_rwd>(Draws.luckyDraw, won => Reveal(won, piggy));
                break;
            case LuckyDrawError.NotEnoughResource:
                UITools.NotEnoughTipsRes(Draws.nextLuckyDrawCons.need_res_type);
                break;
            case LuckyDrawError.NotEnoughTimes:
                UIDlgMgr.showMessage("ui_activity_is_notenoughtimes");
                break;
            default:
                UIDlgMgr.showMessage(Draws.CanDarw is LuckyDrawError.NotStart ? "ui_activity_is_notstart" : "ui_activity_is_end");
                break;
        }
    }

    void Reveal(cs_activity_luckyDraw_rwd won, UI_ZaPuMan_PuMan piggy)
    {
        // Set before the reveal starts, so that a Fill in the meantime doesn't destroy the piggies
        // it works on. updateReward clears it.
        Mask.IsActive = true;
        RunToEnd(doShowReward(won, piggy));
    }

    IEnumerator<Wait> doShowReward(cs_activity_luckyDraw_rwd won, UI_ZaPuMan_PuMan smashed)
    {
        smashed.Animation.Play("Effect_ZaJinzhu 0");
        yield return Wait.Frame;
        smashed.ShowReward(won);
        yield return Wait.Real(RevealPause);
        var others = Draws.rwds.Where(prize => prize.id != won.id).OrderBy(_ => Client.Current.Random.Next());
        // There are as many piggies as prizes, so without the smashed one and the won prize both
        // sides match: of 6 piggies, 5 get the 5 other prizes in random order. Zip would stop at
        // the shorter side.
        foreach (var (piggy, prize) in puManList_.Where(piggy => piggy != smashed).Zip(others)) piggy.ShowReward(prize);
        yield return Wait.Real(RevealPause);
        UI_Loot.Show(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, won.res_type, won.res_cnt), () =>
        {
            // The panel may be gone by the time the loot window calls back, and then there is
            // nothing to rebuild.
            if (!IsDestroyed) updateReward();
        });
    }
}

/// <summary>One prize of the piggy banks.</summary>
public sealed class UI_ZaPuMan_Reward : UiComponent
{
    public SpriteSet IconDatabase = null!;
    public Image Icon = null!;
    public UI_ComRes Reward = null!;

    public void Init(cs_activity_luckyDraw_rwd prize)
    {
        Icon.Show(IconDatabase, prize.icon);
        Reward.InitByRes((E_g_res_type)prize.res_type, prize.res_cnt);
    }
}

public sealed class UI_ZaPuMan_PuMan : UiComponent
{
    public Button Btn = null!;
    public UI_ZaPuMan_Reward Prize = null!;
    public Animator Animation = null!;

    /// <summary>
    /// Swaps the button for the prize, so an opened piggy can't be clicked again. It serves both
    /// the won prize and those shown afterwards.
    /// </summary>
    public void ShowReward(cs_activity_luckyDraw_rwd prize)
    {
        Btn.Object.IsActive = false;
        Prize.Object.IsActive = true;
        Prize.Init(prize);
    }
}
