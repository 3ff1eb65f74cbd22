/*
 * Goes through the social and personal features in the client, then quits, logs in again and
 * checks that they were kept. The id of the friend made in Befriend is carried through Play to
 * find the talk after the restart and to block him. What ChangeSettings sets is what CheckSettings
 * expects, so the two have to be changed together. Say, Share and TapLink are the building blocks
 * for the chat, and the steps close their windows so that the next one starts from the town.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Chat, friends, a title, a mount, the settings and a portrait; then the program starts again, and all of it is still there.</summary>
sealed class SocialRoute : IRoute
{
    public string Name => "social";

    public void Play(Playtest game)
    {
        Chat(game);
        Barrage(game);
        uint friend = Befriend(game);
        WearTitle(game);
        Mount(game);
        LookAtCurrencies(game);
        LookAtPasserBy(game);
        ChangeSettings(game);
        SetPortrait(game);

        // Everything after this point sees only what outlived the program, which is the purpose of
        // the checks below.
        game.Quit();
        game.Relogin();
        // Leaves the talk open, because Block starts from this contact list.
        game.Tap("<ForceGuide>social", "<ForceGuide>friend", $"UI_Social/Contact{friend}");
        game.Robot.Find("Whisper/" + Greeting(game));
        game.Checkpoint("the talk after a restart");
        Block(game, friend);
        // Has to be last, as it ends on the login screen.
        CheckSettings(game);
    }

    /// <summary>
    /// Serves both as the text typed and as the name searched for afterwards, so sending and
    /// finding always agree in either language.
    /// </summary>
    static string Greeting(Playtest game) => game.IsEnglish ? "Well met, my lord" : "主公，幸会";

    /// <summary>Types a message into the chat input in front and sends it with Enter.</summary>
    public static void Say(Playtest game, string text)
    {
        game.Robot.Tap("Typing");
        // Moves the caret behind whatever the input already holds, so the text is appended to it.
        game.Robot.Press(Key.End);
        game.World.Input.Type(text);
        game.Robot.Press(Key.Enter);
        game.Settle();
    }

    /// <summary>Puts the player's best item of a type, except training material, into the chat panel's input.</summary>
    public static void Share(Playtest game, ChatShareType kind)
    {
        // The name of the enum value is part of the button's name, so hero taps "Kinds/hero".
        game.Tap("Chat/Share", $"Kinds/{kind}");
        // Cells are put in order of their index, so that First below follows the order of the list
        // and not that in which the scroller holds them.
        var cells = game.Robot.Find("Things").GetInChildren<RecycleScroller>()!.Cells.OrderBy(cell => cell.Index).Select(cell => cell.CellObject);
        // Takes the first cell that is neither a hero with isNormal false nor a magic weapon of
        // the exp type. If no cell remains, First throws.
        var best = cells.First(cell => cell.Get<UI_ItemCell>()!.Data!.State
            is not (HeroState { isNormal: false } or HeroMagicWeaponState { stat.type: (byte)E_g_hero_magic_weapon_type.exp }));
        game.Robot.Tap(game.Robot.PointOn(best)!.Value);
        game.Settle();
    }

    /// <summary>Taps the lowest link in a part of the screen.</summary>
    public static void TapLink(Playtest game, string within)
    {
        // A link is found by probing: for each character shown, a point slightly inside it is
        // tested with LinkAt, and those that hit are turned from the label's space into that of
        // the screen.
        var points = from o in game.Robot.Screen.Visible(game.Robot.Find(within))
                     where o.Get<TextLinks>() != null
                     let label = o.Get<Text>()!
                     from index in Enumerable.Range(0, string.Concat(label.ShownLines).Length)
                     let point = label.PointBefore(index) + new System.Numerics.Vector2(3, 5)
                     where label.LinkAt(point) is not null
                     select System.Numerics.Vector3.Transform(new(point, 0), o.ToWorld);
        // Y grows upwards, so the smallest value is the lowest link. Without any link MinBy
        // throws, since a vector cannot be null.
        var lowest = points.MinBy(p => p.Y);
        game.Robot.Tap(new System.Numerics.Vector2(lowest.X, lowest.Y));
        game.Settle();
    }

    /// <summary>
    /// Sends a line to the union, then a hero to the world channel, and opens him through the link
    /// in the message.
    /// </summary>
    static void Chat(Playtest game)
    {
        game.Tap("OpenChat", "Channels/union");
        Say(game, Greeting(game));
        game.Robot.Find("UnionMessages/" + Greeting(game));
        game.Tap("Channels/world", "Chat/Share", "UI_SocialShare/Emoji2");
        // The emoji and the hero go into the same input, and Send posts them together.
        Share(game, ChatShareType.hero);
        game.Checkpoint("a hero to share");
        game.Tap("Chat/Send");
        TapLink(game, "WorldMessages");
        game.Robot.Find("UI_HeroDetails");
        game.Checkpoint("the shared hero");
        game.Back();
        game.Tap("HideChat", "ChatStrip/Extend");
        // The chat button disappears while the strip is extended, which marks the end of the
        // change; the second tap on Extend folds it again.
        game.Robot.WaitUntil(() => !game.Sees("OpenChat"), "extended strip");
        game.Checkpoint("the extended strip");
        game.Tap("ChatStrip/Extend");
    }

    static void Barrage(Playtest game)
    {
        game.Tap("OpenBarrage");
        Say(game, game.IsEnglish ? "To arms!" : "诸位，出征！");
        // The input is closed first, and then the text is looked for as it flies by.
        game.Back();
        game.Robot.Find("Barrages/Flying");
        game.Checkpoint("a barrage", 3);
    }

    /// <summary>Waits for a bot to post in the world channel, follows him and whispers.</summary>
    static uint Befriend(Playtest game)
    {
        var social = game.Model.SocialState;
        game.Tap("OpenChat");
        // Waits at most 60 times 5. Running out is not reported here; the tap on the missing
        // message fails instead.
        for (int waited = 0; !game.Sees("WorldMessages/OtherMessage") && waited < 60; waited++) game.Wait(5);
        game.Tap("WorldMessages/OtherMessage/Portrait", "UI_PlayerInteractive/Friend", "HideChat");
        // Relies on the newest followed player being the last value, and so has to be read right
        // after the tap on Friend.
        uint friend = social.FollowedRoles.Values[^1].PlayerId;
        game.Tap("<ForceGuide>social", "<ForceGuide>friend", "UI_Social/Follows", $"UI_Social/Contact{friend}");
        Say(game, Greeting(game));
        game.Robot.Find("Whisper/OtherMessage");
        // Following alone is not enough: the relation has to become friend, which is awaited after
        // the whisper.
        game.Robot.WaitUntil(() => social.RelationTo(friend) is cs_relation.friend, "friendship");
        game.Checkpoint("a friend answers");
        CloseAll(game);
        return friend;
    }

    /// <summary>
    /// Expects the social window open with the friend among the contacts. It blocks him, lifts the
    /// block and removes him from the recent ones, waiting each time until the list shows it.
    /// </summary>
    static void Block(Playtest game, uint friend)
    {
        game.Tap($"Contact{friend}/Details", "UI_PlayerInteractive/Block", "UI_Social/Shields");
        game.Robot.Find($"ShieldsList/Contact{friend}");
        game.Checkpoint("blocked");
        // The same button that blocked him lifts the block when he is opened from the shields
        // list.
        game.Tap($"ShieldsList/Contact{friend}/Details", "UI_PlayerInteractive/Block");
        game.Robot.WaitUntil(() => !game.Sees($"ShieldsList/Contact{friend}"), "unblocked contact");
        game.Tap("UI_Social/Recent", $"Contact{friend}/Details", "UI_PlayerInteractive/RemoveRecent");
        game.Robot.WaitUntil(() => !game.Sees($"Contact{friend}"), "contact dropped from the recent ones");
        CloseAll(game);
    }

    static void CloseAll(Playtest game)
    {
        while (game.TopWindow is not null) game.Back();
    }

    public static void WearTitle(Playtest game)
    {
        // Needs at least one title in the model. The same object is watched afterwards, so the
        // wait ends when its onPlayer turns true.
        var title = game.Model.titleState.titles[0];
        game.Tap("<ForceGuide>player_info", "<ForceGuide>title", $"UI_Hat/Title{title.id}");
        game.Robot.WaitUntil(() => title.onPlayer, "worn title");
        game.Checkpoint("a title");
        CloseAll(game);
    }

    static void Mount(Playtest game)
    {
        // Read before any training, because the wait below asks for a level above it.
        byte level = game.Model.ridingState.level;
        game.Tap("<ForceGuide>player_info", "<ForceGuide>mount", "UI_mount/Next", "UI_mount/Compound");
        game.DismissPopups();
        game.Tap("UI_mount/Ride", "UI_mount/TrainMoney", "Yes", "UI_mount/TrainDiamond", "Yes", "UI_mount/Feed", "Yes");
        game.Robot.WaitUntil(() => game.Model.ridingState.level > level && game.Model.curMount is not null, "ridden mount and a higher riding level");
        game.Checkpoint("fed", 0.2);
        // Tapped twice, to hide the mount and show it again, so that it can be seen in the town
        // afterwards.
        game.Tap("UI_mount/HideMount", "UI_mount/HideMount");
        CloseAll(game);
        game.Checkpoint("mounted in the town", 3);
    }

    static void LookAtCurrencies(Playtest game)
    {
        game.Tap("<ForceGuide>player_info", "<ForceGuide>currency");
        game.Checkpoint("currencies");
        // The name comes from the game's own table and texts, so the tap finds the currency in
        // either language.
        game.Tap("UI_Currency/" + game.Text(GameMgr.inst.g_res_type_k[(byte)E_g_res_type.money].name));
        game.Robot.Find("UI_SourceTrace");
        CloseAll(game);
    }

    /// <summary>Taps a strolling player who stands in front of somebody, picks him from the list and looks at his line-up.</summary>
    static void LookAtPasserBy(Playtest game)
    {
        // He may have walked on when the tap lands.
        while (game.TopWindow is not "UI_PlayerList")
        {
            CloseAll(game);
            RivalBattles.WaitLong(game, () => FindOverlap(game) is not null, "a player in front of somebody");
            // The spot is worked out anew for the tap, as people keep moving after the wait has
            // ended.
            game.Robot.Tap(FindOverlap(game)!.Value);
            game.Settle();
        }
        game.Checkpoint("people at the tapped spot");
        game.Tap("UI_PlayerList/Power", "UI_PlayerInteractive/Look", "UI_PlayerRole/LineUp");
        game.Robot.Find("UI_Lineup");
        game.Checkpoint("another player's line-up");
        CloseAll(game);
    }

    /// <summary>
    /// Returns a screen point where a tap meets several people with a player in front, or null. A
    /// player with an NPC behind him gives two hits and is taken; a player alone gives one and is
    /// passed over, as is any spot where an NPC stands foremost.
    /// </summary>
    static System.Numerics.Vector2? FindOverlap(Playtest game)
    {
        var physics = game.World.Physics;
        int people = game.World.Layers.Mask(Room.LayerName_Player, Room.LayerName_Npc);
        foreach (var person in game.World.Scenes.FindAll<RoomDu>())
        {
            // Skips those who are off the free ground of the town, for example behind a window.
            if (TownTour.PointOn(person) is not { } point) continue;
            var ray = Room.inst!.roomCamera.ScreenRay(point);
            if (physics.Raycast(ray, people)?.Collider.Object.Get<RoomDu>() is { isNpc: false } && physics.RaycastAll(ray, people).Count > 1) return point;
        }
        return null;
    }

    /// <summary>
    /// The strip taps are toggles: system and union go from ticked to unticked, while world is left
    /// as it was.
    /// </summary>
    static void ChangeSettings(Playtest game)
    {
        game.Tap("OpenChatSettings", "Strip/system", "Strip/union");
        game.Back();
        game.Tap("<ForceGuide>player_info", "<ForceGuide>system_set", "MusicOff", "SoundOff", "BindAccount");
        game.Back();
        game.Checkpoint("settings");
        CloseAll(game);
    }

    static void CheckSettings(Playtest game)
    {
        game.Tap("OpenChatSettings");
        // World has to be still ticked next to the two that were switched off, so a loss of all
        // channels would not pass as kept settings.
        game.Robot.WaitUntil(() => game.Sees("Strip/world/Ticked") && !game.Sees("Strip/system/Ticked") && !game.Sees("Strip/union/Ticked"), "kept channels");
        game.Back();
        game.Tap("<ForceGuide>player_info", "<ForceGuide>system_set");
        game.Robot.Find("MusicOff/Chosen");
        game.Robot.Find("SoundOff/Chosen");
        game.Checkpoint("settings kept");
        game.Tap("ReturnLogin");
        game.Robot.WaitUntil(() => !game.Sees("ChatStrip"), "return to the login");
    }

    static void SetPortrait(Playtest game)
    {
        // Has to run before the picker opens, since photo3.png is chosen from that gallery.
        SocialSample.FillGallery(game);
        game.Tap("<ForceGuide>player_info", "UI_PlayerRole/Change", "UI_TakePhotoOrPick/Camera", "UI_TakePhotoOrPick/Pick");
        game.Robot.Find("photo3.png/Picture");
        game.Wait(1);
        game.Tap("photo3.png");
        // Looks for the game's own success message, in the language being played, before the
        // window is left.
        game.Robot.Find(game.Text("TakePhoto_CustomSuccess"));
        game.Back();
        game.Checkpoint("a portrait");
        CloseAll(game);
    }
}
