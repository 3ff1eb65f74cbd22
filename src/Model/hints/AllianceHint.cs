namespace Banners;

/// <summary>
/// The red dot of the alliance button. Its child nodes report their results on every pass, changed or not, so that the tabs and cells of the alliance windows
/// can show their own dots.
/// </summary>
public sealed class AllianceHint : HintSystem
{
    public readonly InfoHint infoHint = new();
    public readonly BuildHint buildHint = new();
    public readonly ActivityHint activityHint = new();
    public readonly WealHint wealHint = new();

    public AllianceHint()
    {
        SetFunction(E_g_function.alliance, checkLock: true);
        AddChildSystems(infoHint, buildHint, activityHint, wealHint);
    }

    static PlayerState Player => GameMgr.inst.playerState;

    static bool Report(Action<bool> listeners, bool isLit)
    {
        listeners(isLit);
        return isLit;
    }

    /// <summary>Join requests, for the officers.</summary>
    public sealed class InfoHint : HintSystem
    {
        public Action<bool> delegate_info_showTips = delegate { }, delegate_request_showTips = delegate { };

        public bool CheckRequest => Report(delegate_request_showTips, Player.allianceState is { mine.isOfficer: true, requests.Count: > 0 });

        /// <summary>Also reports to a plain member, or the dots of a demoted officer would stay lit.</summary>
        protected override bool Check() => Player.allianceState is not null && Report(delegate_info_showTips, CheckRequest);
    }

    public sealed class BuildHint : HintSystem;

    /// <summary>Donations, a wish or tasks that are still open today.</summary>
    public sealed class ActivityHint : HintSystem
    {
        public Action<bool> delegate_active_showTips = delegate { }, delegate_donate_showTips = delegate { };
        public Action<bool> delegate_wishing_showTips = delegate { }, delegate_task_all_showTips = delegate { };

        public bool CheckDonate =>
            Report(delegate_donate_showTips, Player.AllianceDailyDonateTimes < TableUtil.GetGlobalVarInt(E_g_global_var.alliance_donate_times_max_daily));

        public bool CheckWishing => Report(delegate_wishing_showTips, Player.allianceState is { isWishingReady: true });

        public bool CheckTask =>
            Report(delegate_task_all_showTips, Player.AllianceDailyTaskTimes < TableUtil.GetGlobalVarInt(E_g_global_var.alliance_task_daily_times));

        protected override bool Check() => Player.allianceState is not null && Report(delegate_active_showTips, CheckDonate | CheckWishing | CheckTask);
    }

    /// <summary>A salary, the sign-in or an activity chest.</summary>
    public sealed class WealHint : HintSystem
    {
        public Action<bool> delegate_weal_showTips = delegate { };
        public Action<E_g_alliance_weal_list, bool> delegate_showTips = delegate { };
        public Action<E_g_alliance_active, bool> delegate_active_sign_showTips = delegate { };
        public Action<AllianceMemberActive, bool> delegate_active_box_showTips = delegate { };

        static AllianceMemberData Data => Player.allianceMemberData;

        public bool CheckSalary()
        {
            bool isDue = Data.salaries.AnyValue(s => s.CanGetRwd);
            delegate_showTips(E_g_alliance_weal_list.salary, isDue);
            return isDue;
        }

        public bool CheckActiveSign()
        {
            bool isDue = Data.actives.GetValueOrDefault((byte)E_g_alliance_active.sign) is { } sign && sign.times < sign.gActive?.max_count;
            delegate_active_sign_showTips(E_g_alliance_active.sign, isDue);
            return isDue;
        }

        public bool CheckActive()
        {
            bool isDue = CheckActiveSign();
            foreach (var box in Data.activeBoxes.Values)
            {
                bool isOpen = box.boxState is RewardBoxState.Open;
                delegate_active_box_showTips(box, isOpen);
                isDue |= isOpen;
            }
            delegate_showTips(E_g_alliance_weal_list.active, isDue);
            return isDue;
        }

        protected override bool Check() => Player.allianceState is not null && Report(delegate_weal_showTips, CheckSalary() | CheckActive());
    }
}
