/*
 * Plays the way into the game from the title screen. The methods form a chain, each calling the
 * one before it: Title, Notices, Login, then either the server list or the opening story, and from
 * the story the first battle or the character creation. A change to an early step therefore
 * reaches the later pictures too. Narration leaves the chain after Login and stages the story on a
 * canvas of its own.
 */
using System.Text.Json.Nodes;
using Banners.Engine;

namespace Banners.Tools;

static class LoginShots
{
    [Shot("title", IsAtTitle = true)]
    static void Title(Playtest game)
    {
        // Each try taps OK if it is there, and a try that tapped doesn't count as done. The wait
        // ends once no OK is left and the start text is visible.
        game.Robot.WaitUntil(() => !game.Robot.TryTap("OK") && game.Sees("TouchStartDesc"), "the title");
        game.Wait(1);
    }

    [Shot("UI_Notice", IsAtTitle = true)]
    static void Notices(Playtest game)
    {
        Title(game);
        game.Tap("TouchStart");
        // Waits on the close button as the sign that the notices are up; Login taps the same
        // button.
        game.Robot.Find("CloseNotices");
        game.Wait(0.5);
    }

    [Shot("login", IsAtTitle = true)]
    static void Login(Playtest game)
    {
        Notices(game);
        game.Tap("CloseNotices");
    }

    /// <summary>The local server is the only one; the tabs need many.</summary>
    [Shot("servers", IsAtTitle = true)]
    static void Servers(Playtest game)
    {
        Login(game);
        // Replaces the server list before the window that shows it is opened.
        game.Find<UI_Login>().targetServer.Show(ManyServers(game.IsEnglish));
        game.Tap("ChangeServer");
    }

    static JsonObject ManyServers(bool isEnglish)
    {
        string[] names = isEnglish ? ["Peach Garden", "Three Visits", "Red Cliffs"] : ["桃园结义", "三顾茅庐", "火烧赤壁"];
        // Makes 45 servers. State is 0 when the remainder by nine is 4, which is the case for 4,
        // 13, 22, 31 and 40. Names repeat in threes.
        var servers = Enumerable.Range(1, 45)
            .Select(i => $$"""{"order_number":{{i}},"id":{{i}},"ip":"here","state":{{(i % 9 == 4 ? 0 : 1)}},"name":"{{names[i % names.Length]}}","port":1}""");
        // The player's two servers, 12 and 40, must be among the ids above; 40 is also one with
        // state 0. Doubled braces insert values, and single ones belong to the JSON.
        return (JsonObject)JsonNode.Parse(
            $$"""
            {"result":"ok","servers":[{{string.Join(',', servers)}}],"player_list":[
              {"server_id":12,"role_name":"{{SamplePlayer.Name(isEnglish)}}","role_level":24,"role_icon":"role_2"},
              {"server_id":40,"role_name":"{{SamplePlayer.Name(isEnglish)}}","role_level":7,"role_icon":"role_3"}]}
            """)!;
    }

    static void OpeningStory(Playtest game)
    {
        Login(game);
        game.Tap("Enter");
        game.Robot.Find("Skip");
    }

    /// <summary>The battle that a new player watches.</summary>
    [Shot("battle-first", IsAtTitle = true, IsInspected = false)]
    static void FirstBattle(Playtest game)
    {
        OpeningStory(game);
        // Keeps tapping Skip as long as one appears, and ends when the battle's exit button is
        // visible.
        game.Robot.WaitUntil(() => !game.Robot.TryTap("Skip") && game.Sees("Menu/Exit"), "the first battle");
        game.Wait(11);
    }

    /// <summary>Character creation, without the story and the battle that lead to it.</summary>
    [Shot("roles", IsAtTitle = true)]
    static void Roles(Playtest game)
    {
        OpeningStory(game);
        // Jumps straight to character creation from the story.
        GameMgr.inst.enterCreateRole();
        game.Robot.WaitUntil(() => game.World.Scenes.Find<UI_Createplayer>(hidden: true) != null, "character creation");
        game.Settle();
        // The story is hidden, and the camera and the panel are switched on by hand, since the
        // jump skipped what would do so. Both may still be inactive, hence hidden: true.
        UI_GameCG.Inst!.Hide();
        game.World.Scenes.Find("MainCamera", hidden: true)!.IsActive = true;
        game.World.Scenes.Find<UI_Createplayer>(hidden: true)!.Show();
        game.Wait(2);
    }

    [Shot("role", IsAtTitle = true)]
    static void Role(Playtest game)
    {
        Roles(game);
        game.Tap("ChooseRole4");
        game.Wait(2);
    }

    [Shot("UI_Explain", IsAtTitle = true)]
    static void Agreement(Playtest game)
    {
        Role(game);
        game.Tap("Agreement");
    }

    /// <summary>The narration, told up to its second stop.</summary>
    [Shot("narration", IsAtTitle = true, IsInspected = false)]
    static void Narration(Playtest game)
    {
        Login(game);
        var canvas = new SceneObject("Stage").Add<Canvas>();
        // A high order puts the narration above the login screen, which stays open beneath it.
        canvas.Order = 100;
        var story = game.World.Templates.New("FirstStory", canvas.Object, isActive: true).Get<UI_FirstGameStory>()!;
        story.type = UI_FirstGameStory.StoryType.first;
        story.Show();
        // Three clicks, 1.5 seconds apart, move the story on; the last wait lets the text after
        // them run.
        for (int i = 0; i < 3; i++)
        {
            game.Wait(1.5);
            story.OnClick();
        }
        game.Wait(4);
    }
}
