/*
 * Brings the running game into the states to be pictured: the town by day, places in it,
 * cutscenes, and the windows opened from it. Day is the base of the chapter shots and, through
 * WalkTo, of the walks. Other shots open a window directly and wait for the moment they want, or
 * first change the player on the server. Others supplies the people for the player lists and
 * brings in a second player for them.
 */
using System.Numerics;

namespace Banners.Tools;

static class TownShots
{
    /// <summary>
    /// Skips half hours until the model reports day, and none if it is day already. The town is
    /// then loaded again, because its effects are decided on loading.
    /// </summary>
    [Shot("town")]
    static void Day(Playtest game)
    {
        while (!game.Model.isDaytime) game.Skip(TimeSpan.FromMinutes(30));
        EffectShots.EnterTownAgain(game, hasEffects: true);
        game.Wait(1);
    }

    /// <summary>Every feature's button, with its red dot.</summary>
    [Shot("town-sample")]
    static void Night(Playtest game) => game.Wait(0.5);

    [Shot("town-pond", IsInspected = false)]
    static void Pond(Playtest game) => WalkTo(game, new(-11, 0, -4));

    [Shot("town-market", IsInspected = false)]
    static void Market(Playtest game) => WalkTo(game, new(9, 0, -3));

    [Shot("town-gate", IsInspected = false)]
    static void Gate(Playtest game) => WalkTo(game, new(2, 0, 16));

    /// <summary>
    /// The chapter shots all take Day's steps; only the Quest pair in the attribute tells them
    /// apart.
    /// </summary>
    [Shot("town-chapter-1", Quest = [1, 9], IsInspected = false)]
    static void Feast(Playtest game) => Day(game);

    [Shot("town-chapter-3", Quest = [3, 5], IsInspected = false)]
    static void Refugees(Playtest game) => Day(game);

    [Shot("town-chapter-4", Quest = [4, 5], IsInspected = false)]
    static void Guest(Playtest game) => Day(game);

    [Shot("town-chapter-5", Quest = [5, 11], IsInspected = false)]
    static void Prisoner(Playtest game) => Day(game);

    [Shot("town-chapter-6", Quest = [6, 5], IsInspected = false)]
    static void Rider(Playtest game) => Day(game);

    [Shot("chapter-1-fields", IsInspected = false)]
    static void Rebels(Playtest game) => PlayCutscene(game, "CG_Chapter1", 3);

    [Shot("chapter-1-town", IsInspected = false)]
    static void OpenGate(Playtest game) => PlayCutscene(game, "CG_Chapter1", 8);

    [Shot("chapter-4-ashes", IsInspected = false)]
    static void Ashes(Playtest game) => PlayCutscene(game, "CG_Chapter4", 3);

    [Shot("chapter-4-road", IsInspected = false)]
    static void RoadWest(Playtest game) => PlayCutscene(game, "CG_Chapter4", 8);

    [Shot("chapter-6-fleet", IsInspected = false)]
    static void Fleet(Playtest game) => PlayCutscene(game, "CG_Chapter6", 3);

    [Shot("chapter-6-bank", IsInspected = false)]
    static void WaitingForWind(Playtest game) => PlayCutscene(game, "CG_Chapter6", 8);

    /// <summary>
    /// The seconds choose the moment of the cutscene, so one name gives two pictures: CG_Chapter1
    /// after 3 seconds and again after 8.
    /// </summary>
    static void PlayCutscene(Playtest game, string name, double seconds)
    {
        UI_GameCG.Inst!.Show(name);
        game.Wait(seconds);
    }

    /// <summary>
    /// Day must come first, because it loads the town again and a walk begun earlier would be lost.
    /// The player is therefore looked up only after it, and has ten seconds to arrive.
    /// </summary>
    static void WalkTo(Playtest game, Vector3 place)
    {
        Day(game);
        Room.inst!.player!.moveToPoint(place);
        game.Wait(10);
    }

    /// <summary>
    /// Opens the same window as NewFeature; the two numbers choose another constructor than the
    /// single feature byte there.
    /// </summary>
    [Shot("UI_FlyRwd-title")]
    static void NewTitle(Playtest game)
    {
        UIWindowMgr.open_sceneEventWindow("UI_FlyRwd", new UI_FlyRwd_Data(2, 1));
        game.Wait(1);
    }

    [Shot("UI_FlyRwd")]
    static void NewFeature(Playtest game)
    {
        UIWindowMgr.open_sceneEventWindow("UI_FlyRwd", new UI_FlyRwd_Data((byte)E_g_function.alliance));
        game.Wait(0.6);
    }

    [Shot("UI_GuideNewStage")]
    static void NewChapter(Playtest game)
    {
        UIWindowMgr.ShowCustomHideTips("UI_GuideNewStage", new UI_GuideNewStage_Data(1));
        game.Wait(1.5);
    }

    [Shot("UITips_FlyPower")]
    static void NewPower(Playtest game)
    {
        UIWindowMgr.ShowCustomHideTips("UITips_FlyPower", new UI_FlyPower_Data(128_640, 98_975));
        game.Wait(1.5);
    }

    /// <summary>The player's answer in a dialogue.</summary>
    [Shot("UI_Talk")]
    static void Talk(Playtest game)
    {
        game.Open("UI_Talk", new UI_Talk_TalkData(1101));
        // One step on from the opening state of the dialogue, then a second for the result to
        // appear.
        game.Find<UI_Talk>().next();
        game.Wait(1);
    }

    /// <summary>A general's fate, told by a card instead of a line.</summary>
    [Shot("UI_Talk-card", IsInspected = false)]
    static void Fate(Playtest game)
    {
        game.Open("UI_Talk", new UI_Talk_TalkData(1314));
        game.Find<UI_Talk>().next();
        game.Wait(0.9);
    }

    /// <summary>
    /// The full second lets the dialogue settle before the step, and the very short wait after it
    /// catches the blow at its start. A longer one would show what follows.
    /// </summary>
    [Shot("UI_Talk-hit", IsInspected = false)]
    static void Blow(Playtest game)
    {
        game.Open("UI_Talk", new UI_Talk_TalkData(107));
        game.Wait(1);
        game.Find<UI_Talk>().next();
        game.Wait(0.05);
    }

    [Shot("UI_PlayerRole")]
    static void Profile(Playtest game)
    {
        game.Open(E_g_function.player_info);
        game.Wait(3);
    }

    /// <summary>
    /// The taps go in the order given, each on something the one before has brought up: the outfit
    /// button, the action of one outfit, then the confirmation.
    /// </summary>
    [Shot("UI_PlayerRole-outfit")]
    static void Outfit(Playtest game)
    {
        game.Open(E_g_function.player_info);
        game.Tap("OutfitButton", "Outfit21/Action", "Yes");
        game.Wait(3);
    }

    /// <summary>The largest mount must fit into the picture.</summary>
    [Shot("UI_PlayerRole-mount")]
    static void Mounted(Playtest game)
    {
        // The mount is given on the server before the window opens, so that Profile shows it from
        // the start.
        game.OnServer(SocialSample.RideElephant);
        Profile(game);
    }

    /// <summary>The player with a sword on his back.</summary>
    [Shot("town-outfit", IsInspected = false)]
    static void Armed(Playtest game)
    {
        Outfit(game);
        // Outfit leaves its window open, so it is closed before the player walks and the town is
        // in view.
        game.Back();
        Room.inst!.player!.moveToPoint(new(2, 0, 10));
        game.Wait(0.7);
    }

    /// <summary>
    /// Six people at most; the second player is among them because Others puts that one first.
    /// </summary>
    [Shot("UI_PlayerList")]
    static void Crowd(Playtest game) => game.Open("UI_PlayerList", new UI_PlayerList_playerList([.. Others(game).Take(6)]));

    /// <summary>
    /// The filter comes before Take, so the second player and other real people do not use up the
    /// four places.
    /// </summary>
    [Shot("UI_PlayerList-npcs")]
    static void Npcs(Playtest game) => game.Open("UI_PlayerList", new UI_PlayerList_playerList([.. Others(game).Where(person => person.isNpc).Take(4)]));

    /// <summary>
    /// The same window as Crowd, given a list of one. First always finds somebody, since Others
    /// returns only after the second player has appeared.
    /// </summary>
    [Shot("UI_PlayerInteractive")]
    static void Meeting(Playtest game) => game.Open("UI_PlayerList", new UI_PlayerList_playerList([Others(game).First()]));

    /// <summary>Everybody else in the town, a second player first.</summary>
    static IEnumerable<RoomDu> Others(Playtest game)
    {
        // Join runs anew at each call of Others, and the id it yields is what marks the guest
        // among the people in the scene.
        uint guest = game.Join(game.IsEnglish ? "OldHuang" : "老黄忠").Model.playerId;
        // The guest's figure appears some time after joining; without this wait the list could be
        // made before it exists.
        game.Robot.WaitUntil(() => game.World.Scenes.FindAll<RoomDu>().Exists(person => person.duId == guest), "the second player");
        // Sorting a bool in descending order puts true first. The sort is stable, so everybody
        // else keeps the order in which they were found.
        return game.World.Scenes.FindAll<RoomDu>().Where(person => !person.isMe).OrderByDescending(person => person.duId == guest);
    }

    [Shot("UI_NPCNotice")]
    static void Merchant(Playtest game)
    {
        // The merchant has to be there before the notice opens. The notice itself is for the first
        // key of the table, whichever that is.
        game.OnServer(TradeSample.BringMerchant);
        game.Open("UI_NPCNotice", new UI_NPCNotice_OpenParam(GameMgr.inst.g_npc_k.Keys.First()));
    }

    [Shot("UI_GroupMemberButtons")]
    static void Stores(Playtest game) => game.Open(E_g_function.all_store);

    [Shot("UI_GroupMemberButtons-social")]
    static void Social(Playtest game) => game.Open(E_g_function.social);

    /// <summary>
    /// NewWorldMap calls this too and differs only in the Quest of its attribute.
    /// </summary>
    [Shot("world-map", Quest = [2, 4])]
    static void WorldMap(Playtest game)
    {
        game.Open(E_g_function.worldMap);
        game.Wait(2);
    }

    /// <summary>In the first chapter, when most of the land lies under clouds.</summary>
    [Shot("world-map-new", Quest = [1, 2])]
    static void NewWorldMap(Playtest game) => WorldMap(game);
}
