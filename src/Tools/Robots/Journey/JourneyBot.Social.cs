using System.Text.RegularExpressions;
using static Banners.E_g_function;

namespace Banners.Tools;

/// <summary>The player's own pages, and dealings with other players.</summary>
sealed partial class JourneyBot
{
    string Greeting => game.IsEnglish ? "Well met!" : "幸会！";

    void WearTitle()
    {
        if (Player.titleState.titles is [var first, ..]) Tap(Button(player_info), Button(title), $"UI_Hat/Title{first.id}");
    }

    void TrainRiding()
    {
        if (Player.MountNumHad > 0) Tap(Button(player_info), Button(mount), "UI_mount/TrainMoney");
    }

    void Chat()
    {
        Tap("OpenChat", "Channels/world");
        SocialRoute.Say(game, Greeting);
        Tap("HideChat");
    }

    /// <summary>A bot posts its code in the world channel once a day.</summary>
    void EnterInvitationCode()
    {
        Tap("OpenChat", "Channels/world");
        string code = Regex.Match(game.Read("Chat"), @"HB\d+").Value;
        Tap("HideChat");
        if (code == "") return;
        Open(friendinvite);
        Robot.Type("UI_FriendInvite/Code", code);
        Tap("Enter");
    }

    void ClaimInvitationRewards()
    {
        if (!IsOpen(friendinvite)) return;
        Tap(Button(friendinvite), "RewardsTab");
        ClaimAll();
    }

    /// <summary>Taps a button of the popup on a player of the rank list.</summary>
    void WithRankedPlayer(string button, int rank = 5)
    {
        if (!IsOpen(ranks)) return;
        Open(player_info, ranks);
        Tap(OtherPlayerAt(rank), "UI_PlayerInteractive/" + button);
    }

    /// <summary>The next row, where the bot itself has that rank.</summary>
    string OtherPlayerAt(int rank) => $"Rank{(game.Read($"Rank{rank}").Contains(Player.playerInfo.name) ? rank + 1 : rank)}/Player";

    void Whisper()
    {
        WithRankedPlayer("Whisper");
        if (game.TopWindow is "UI_Social") SocialRoute.Say(game, Greeting);
    }

    void BlockAndUnblock()
    {
        WithRankedPlayer("Block", rank: 3);
        if (Player.SocialState.ShieldRoles.Count > 0) Tap(OtherPlayerAt(3), "UI_PlayerInteractive/Block");
    }

    /// <summary>The other player takes a moment to answer, and may decline.</summary>
    void ChallengeToDuel()
    {
        if (!IsOpen(pvp)) return;
        WithRankedPlayer("Spar");
        HandlePopups(quietSeconds: 3);
    }
}
