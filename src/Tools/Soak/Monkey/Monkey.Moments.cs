using Banners.Server;

namespace Banners.Tools;

/// <summary>Where a round starts, and what happens to the player in the middle of it.</summary>
sealed partial class Monkey
{
    /// <summary>Within how many seconds after the start of a sequence it is interrupted.</summary>
    const double LongestCalm = 1.5;

    static readonly string[] guides_ = ["Skill", "HeroTrain", "HeroEquipInlay", "RecruitHero", "Talent_DarwCard", "ReplaceHero", "EnterArena", "FirstMount"];

    static readonly E_g_function[] allianceFeatures_ =
    [
        E_g_function.alliance, E_g_function.alliance_boss, E_g_function.alliance_task, E_g_function.alliance_wishing, E_g_function.alliance_red_packet,
        E_g_function.store_alliance,
    ];

    /// <summary>Sequences in the town that hide or block something, and a window below which something changes.</summary>
    Action[] TownPlaces => [DrawCards, FollowGuide, UnlockFeature, OpenLineUp, OpenAllianceFeature, ShareHero];

    Action[] BattlePlaces => [OpenFormation, StartBattle];

    /// <summary>Goes to one of the places; consecutive numbers lead to all of them in turn.</summary>
    public void StartAt(int place)
    {
        Action[] places = [.. TownPlaces, .. BattlePlaces];
        place %= places.Length;
        bool isChallenger = place < TownPlaces.Length && random_.Next(2) == 0;
        if (isChallenger)
        {
            // The answer comes when he is busy with something else.
            RequestDuel();
            game_.Wait(random_.NextDouble());
        }
        Do($"start: {places[place].Method.Name}", places[place]);
        if (isChallenger) return;
        game_.Wait(random_.NextDouble() * LongestCalm);
        Interrupt();
    }

    void DrawCards()
    {
        game_.OnServer(player => player.Receive(E_g_res_type.permanent_draw_coin, 10));
        game_.Open("UI_DrawCard", new UI_DrawCard_OpenParam(false));
        Robot.TryTap(UIForceGuide.getName_Draw_OnceBtn());
    }

    void FollowGuide()
    {
        // The guide for the first draw knows which hero comes.
        bool hasDrawn = false;
        game_.OnServer(player => hasDrawn = player.Data.Feature<CardDraws.CardsDrawn>().BySet.ContainsKey(E_g_card_set.diamond_real));
        string[] guides = hasDrawn ? [.. guides_.Where(name => name != nameof(UIForceGuide.Talent_DarwCard))] : guides_;
        game_.StartGuide(guides[random_.Next(guides.Length)]);
    }

    void OpenLineUp() => game_.Open(E_g_function.battle_array);

    void OpenAllianceFeature() => game_.Open(allianceFeatures_[random_.Next(allianceFeatures_.Length)]);

    void UnlockFeature()
    {
        game_.Do(() => GameMgr.inst.ui.UISceneEvent_add(UISceneEventType.function_unlocked, (byte)E_g_function.alliance));
        game_.Wait(0.5);
        Robot.TryTap("UI_FlyRwd");
    }

    void ShareHero() => game_.Do(() => ShareMgr.inst!.ShowHeroPreview(game_.Model.OnLegionHeros.First()));

    void OpenFormation()
    {
        game_.OnServer(player => player.ReceiveEnergy(E_g_energy_type.pve, 20));
        game_.Open("UI_Story_Battle", new UI_Story_Stage_OpenParam(1, false, 0));
        // The lesson of 1-1 covers the screen for whoever has left his front row open.
        game_.Tap(UIForceGuide.getName_Story_Index(2), UIForceGuide.getName_story_battle_start());
    }

    void StartBattle()
    {
        OpenFormation();
        RivalBattles.SkipIntro(game_);
        game_.Tap(RivalBattles.StartButton);
        Robot.TryTap("Yes");
    }

    void Interrupt()
    {
        switch (random_.Next(6))
        {
            case 0: RequestDuel(); break;
            case 1: AcceptDuel(); break;
            case 2: Do("minimize", Minimize); break;
            case 3: Do("sleep", () => game_.Sleep(TimeSpan.FromHours(random_.NextDouble() * 10))); break;
            case 4: RefuseWrites(); break;
            case 5: ChangeMembership(); break;
        }
    }

    Player AnyBot() => game_.FromServer(player => player.Server.Bots.All[random_.Next(player.Server.Bots.All.Count)]);

    void AcceptDuel()
    {
        var bot = AnyBot();
        try
        {
            game_.OnServer(player => bot.Request(cs_request_type.request_challenge, new cs_uint32 { value = player.Id }));
        }
        catch (Refusal)
        {
            // He isn't in the town.
            return;
        }
        if (game_.Sees(game_.Text("ui_town_challengeRequest", bot.Peek.State.player_info.name))) Do("accept a duel", () => Robot.TryTap("Yes"));
    }

    /// <summary>An answer that is accepted asks nobody: the duel begins wherever the player is by then.</summary>
    void RequestDuel()
    {
        uint bot = AnyBot().Id;
        Do("request a duel", () => game_.Do(() => game_.Model.ChallengeState.RequestChallenge(bot, _ => { })));
    }

    /// <summary>He loses his alliance or, without one, is accepted into one.</summary>
    void ChangeMembership()
    {
        if (!game_.Model.FuncIsOpen(E_g_function.alliance)) return;
        bool isMember = game_.FromServer(player => Membership.Of(player) is not null);
        Do(isMember ? "lose the alliance" : "enter an alliance", () => game_.OnServer(isMember ? AllianceSample.Leave : AllianceSample.Join));
    }

    void Minimize()
    {
        game_.World.Input.LoseFocus();
        game_.World.Input.Minimize();
    }

    /// <summary>A folder of that name stands in the way of the picture to share, or no longer does.</summary>
    void RefuseWrites()
    {
        string picture = Path.Combine(game_.World.Storage.Files, "Share.png");
        if (Directory.Exists(picture)) Do("accept writes", () => Directory.Delete(picture));
        else
            Do("refuse writes", () =>
            {
                File.Delete(picture);
                Directory.CreateDirectory(picture);
            });
    }
}
