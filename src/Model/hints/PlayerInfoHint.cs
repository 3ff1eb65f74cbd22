namespace Banners;

/// <summary>The dot on the player's portrait. Its children are separate instances from the roots of the same classes.</summary>
public sealed class PlayerInfoHint : HintSystem, IAutoCheckHintSystem
{
    public readonly AchievementHint achievementHint = new();
    public readonly PlayerFriendInvites playerFriendInvite = new();
    public readonly PlayerTitleHint playerTitle = new();
    public readonly PlayerMount playerMount = new();

    public PlayerInfoHint()
    {
        SetFunction(E_g_function.player_info, checkLock: true);
        AddChildSystems(achievementHint, playerFriendInvite, playerTitle, playerMount);
    }
}

/// <summary>Lit from a new title on until the title window has been shown, also across logins.</summary>
public sealed class PlayerTitleHint : HintSystem, IAutoCheckHintSystem
{
    const string Key = "PlayerTitleHint";

    readonly TitleState titles_ = GameMgr.inst.playerState.titleState;

    public PlayerTitleHint()
    {
        SetFunction(E_g_function.title, checkLock: true);
        titles_.eventTitleAdd += MarkNew;
    }

    public static void MarkSeen() => IPreferences.Current.Delete(Key);

    static void MarkNew() => IPreferences.Current.Set(Key, "Title");

    protected override bool Check() => IPreferences.Current.Get(Key) is not null;

    public override void Dispose() => titles_.eventTitleAdd = (titles_.eventTitleAdd - MarkNew)!;
}

/// <summary>Lit while a mount can be compounded.</summary>
public sealed class PlayerMount : HintSystem, IAutoCheckHintSystem
{
    public PlayerMount() => SetFunction(E_g_function.mount, checkLock: true);

    protected override bool Check() => GameMgr.inst.playerState.mountStates.AnyValue(static mount =>
        !mount.had && GameMgr.inst.playerState.isEnoughItem(mount.stat.piece_item_id, mount.stat.piece_item_cnt));
}
