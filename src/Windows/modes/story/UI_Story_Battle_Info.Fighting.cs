/*
 * Checks whether the battle can be fought or swept, and then either starts it or explains the
 * refusal. Entering builds the line-up from the player's last one plus a lent hero. Both sweep
 * buttons go through Sweep, which asks the server only if the local check passes, and differ in
 * how they show the rewards. The sweep count comes from the window's InitButtons, which calls
 * MaxSweepsOf.
 */
namespace Banners;

/// <summary>Starting the battle, and sweeping.</summary>
public sealed partial class UI_Story_Battle_Info
{
    const int MaxSweeps = 10, Columns = 5;

    /// <summary>From this chapter of the main quest on, the formation screen shows all five lanes.</summary>
    const byte AllLanesChapter = 2;

    /// <summary>Maximum sweep count, limited by today's attempts and by energy; at least 1.</summary>
    int MaxSweepsOf((int Energy, int Attempts) available)
    {
        // A daily maximum of 0 means no limit, so only the cap of 10 and the energy count.
        int attempts = state_.dailyTimesMax == 0 ? MaxSweeps : available.Attempts;
        // The divisor is at least 1, so a battle that costs nothing does not divide by zero.
        int energy = available.Energy / Math.Max((int)state_.battle.need_energy, 1);
        // With 34 energy, a cost of 6 and 8 attempts, energy allows 5, and min(10, 8, 5) gives 5.
        // With no energy the 0 is raised to 1, so the button never offers zero sweeps.
        return Math.Max(Math.Min(MaxSweeps, Math.Min(attempts, energy)), 1);
    }

    public void BattleStartClick()
    {
        switch (state_.canBattle())
        {
            case StoryBattleState.E_CanBattle.none:
                Enter();
                break;
            case StoryBattleState.E_CanBattle.notEnoughEnergy:
                BuyEnergy();
                break;
            case StoryBattleState.E_CanBattle.notEnoughPlayerLvel and var reason:
                UIDlgMgr.showMessage("ui_failTips_common_" + reason, true, state_.stage.need_player_level);
                UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.player_exp));
                break;
            // Takes every reason without a case of its own, so a new enum member ends up here.
            case var reason:
                Refuse(reason);
                break;
        }
    }

    /// <summary>
    /// The member's name becomes the end of the text key, so renaming a member also changes the
    /// text that is looked up.
    /// </summary>
    static void Refuse(Enum reason) => UIDlgMgr.showMessage("ui_failTips_common_" + reason);

    static void BuyEnergy() => UIWindowMgr.open("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(E_g_energy_type.pve));

    void Enter()
    {
        close();
        GameMgr.inst.initBattle(new EmbattleInfo
        {
            type = E_g_battle_type.story_battle,
            battleId = state_.battle_id,
            map = state_.battleInfo.map,
            sbs = state_,
            defensive = state_.EnemyLegion.npcHeros,
            offensive = getMineHeroStateL(),
            remoteTipsInfo = UITools.embattleTips(state_.battleInfo.hero_legions_id),
        });
    }

    /// <summary>The player's last line-up, with the hero whom the battle lends him.</summary>
    List<HeroState?> getMineHeroStateL()
    {
        // The index in the list is the place on the field, so empty places must stay as null. Id 0
        // and heroes the player does not have both become null, and the list is then padded to
        // BattleSetup.Boxes.
        List<HeroState?> heroes = [.. (ps_.BAOffensive?.heros ?? []).Select(id => id == 0 ? null : ps_.heroStates.GetValueOrDefault(id))];
        while (heroes.Count < BattleSetup.Boxes) heroes.Add(null);
        if (state_.isShowNpcHero) heroes[PlaceOfGuest(heroes)] = state_.npcHeroState;
        return heroes;
    }

    int PlaceOfGuest(List<HeroState?> heroes)
    {
        // If the line-up already has the same hero, the guest takes that place, so the hero does
        // not appear twice.
        int own = heroes.FindIndex(h => h?.hero_id == state_.npcHeroState.hero_id);
        if (own >= 0) return own;
        // The guest leads catapults, which belong at the back.
        bool hasAllLanes = ps_.curGuideState is { stage: >= AllLanesChapter };
        // Takes the highest free index. If 0 to 9 are all free, that is 9 with all lanes; before
        // that chapter, columns 0 and 4 are barred and it is 8. When nothing qualifies,
        // LastOrDefault gives 0 and the guest replaces whoever stands there.
        return Enumerable.Range(0, heroes.Count).LastOrDefault(i => heroes[i] is null && (hasAllLanes || i % Columns is not (0 or Columns - 1)));
    }

    public void SweepOneClick() =>
        Sweep(state_.canSweep, state_.sweep, static rewards => UI_Loot.Show(RwdUtil.CombineCSRewards([.. rewards.rewards_l]), MysticShop.Announce));

    public void SweepMoreClick()
    {
        int count = sweepMax_; // as the button says
        // The same count is checked, sent and displayed. MaxSweepsOf keeps it between 1 and 10, so
        // the cast to byte loses nothing.
        Sweep(state_.canSweepMulti(count), answer => state_.sweepMulti((byte)count, answer),
            static rewards => UIWindowMgr.open("UI_Sweep", new UI_Sweep_Sweepdata { sweepData = rewards, type = UI_Sweep_Sweepdata.SweepType.Pve }));
    }

    /// <summary>
    /// The argument can is the local verdict, worked out before the call. The server's own verdict
    /// comes with the answer, and rewards are shown only if it is serverOK and they are present.
    /// </summary>
    void Sweep(StoryBattleState.E_CanSweep can, Action<Action<StoryBattleState.E_CanSweep, cs_rewards_sweep?>> ask, Action<cs_rewards_sweep> show)
    {
        switch (can)
        {
            case StoryBattleState.E_CanSweep.none:
                this.Await(ask, (result, rewards) =>
                {
                    if (result is StoryBattleState.E_CanSweep.serverOK && rewards is not null) show(rewards);
                    else Requests.ShowFailure();
                });
                break;
            case StoryBattleState.E_CanSweep.notUnlockSweep:
                FuncUtil.FunctionIsCloseTip(E_g_function.story_battle_sweep, true);
                break;
            case StoryBattleState.E_CanSweep.notUnlockSweepMulti:
                FuncUtil.FunctionIsCloseTip(E_g_function.story_battle_sweep_multiple, false);
                break;
            case StoryBattleState.E_CanSweep.notEnoughEnergy:
                BuyEnergy();
                break;
            default:
                Refuse(can);
                break;
        }
    }
}

static class MysticShop
{
    /// <summary>Announces a travelling merchant spawned by the last battles.</summary>
    public static void Announce()
    {
        if (GameMgr.inst.playerState.mysticShopState.CheckCanOpenGuid)
            UIWindowMgr.open("UI_NPCNotice", new UI_NPCNotice_OpenParam(FuncUtil.GetNPCIdByFunType(E_g_function.store_mystic)));
    }
}
