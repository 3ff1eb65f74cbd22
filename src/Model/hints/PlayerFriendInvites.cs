namespace Banners;

/// <summary>Lit while a reward for invitations can be claimed, and until the player has seen these rewards once.</summary>
public sealed class PlayerFriendInvites : HintSystem, IAutoCheckHintSystem
{
    const string SeenKey = "PlayFriedinviteHintHave";

    public PlayerFriendInvites() => SetFunction(E_g_function.friendinvite, checkLock: true);

    public static void MarkSeen() => IPreferences.Current.Set(SeenKey, "1");

    protected override bool Check()
    {
        var ps = GameMgr.inst.playerState;
        if (!ps.FuncIsOpen(E_g_function.friendinvite_small)) return false;
        ps.inviteState.Refresh();
        return IPreferences.Current.Get(SeenKey) is null || ps.inviteState.invites.Exists(static i => i.getStatus is InviteRewards.GetStatus.Can);
    }
}
