/*
 * Forms the social branch: the button's dot contains the friend window's, which contains mail and
 * whispers. A locked node stops TryCheck before its children, so each lock covers everything below
 * it. Mail is recounted from the model at each check. Whispers are kept by events instead: an
 * arrival creates or increments the sender's node, reading removes it, and Check only looks at the
 * resulting number.
 */
namespace Banners;

/// <summary>The dot on the town's social button.</summary>
public sealed class InteractiveHint : HintSystem, IAutoCheckHintSystem
{
    public readonly SocialHint SocialSystem = new();

    public InteractiveHint()
    {
        SetFunction(E_g_function.social, checkLock: true);
        AddChildSystems(SocialSystem);
    }
}

public sealed class SocialHint : HintSystem
{
    public readonly MailHint MailSys = new();
    public readonly WhisperHint WhisperSys = new();

    public SocialHint()
    {
        SetFunction(E_g_function.friend, checkLock: true);
        AddChildSystems(MailSys, WhisperSys);
    }

    /// <summary>Null on a client that keeps no hints.</summary>
    public static SocialHint? Current => HintMgr.Instance?.GetHintSystem<InteractiveHint>()?.SocialSystem;

    internal static void PlayArrivalSound() => GameMgr.inst.ui.playSound(UISoundPlayType.OneShotSound, "ui_Com_msg_bird");
}

/// <summary>Counts the unread mails, and is lit while one has an attachment to take.</summary>
public sealed class MailHint : HintSystem
{
    readonly Mails mails_ = GameMgr.inst.playerState.mails;

    public MailHint()
    {
        SetFunction(E_g_function.mail, checkLock: true);
        mails_.eventNewMail += OnMailReceive;
    }

    /// <summary>
    /// Only plays the sound; the new mail is counted at the next check.
    /// </summary>
    static void OnMailReceive(Mail mail) => SocialHint.PlayArrivalSound();

    protected override bool Check()
    {
        // Look adds to this number for both lists, so without the reset it would grow with each
        // check.
        HintNum = 0;
        // The single | makes both calls run. With an attachment among 2 unread personal mails and
        // 3 unread global ones, the number is 5; || would skip the second list and leave 2.
        return Look(mails_.mails) | Look(mails_.globalMails);
    }

    bool Look(OrderedDictionary<ulong, Mail> mails)
    {
        bool hasAttachment = false;
        foreach (var (_, mail) in mails)
        {
            if (mail.timer.isTimeout) continue;
            if (!mail.isRead) HintNum++;
            // Independent of isRead: a read mail with an attachment still lights the dot, while an
            // unread one without changes only the number.
            hasAttachment |= mail.isHave;
        }
        return hasAttachment;
    }

    public override void Dispose() => mails_.eventNewMail = (mails_.eventNewMail - OnMailReceive)!;
}

/// <summary>Counts the senders of unread whispers.</summary>
public sealed class WhisperHint : HintSystem
{
    readonly SocialState social_ = GameMgr.inst.playerState.SocialState;
    /// <summary>
    /// While set, whispers from this role are dropped before the sound and the count. Those counted
    /// earlier stay until MarkReaded.
    /// </summary>
    SocialRole? _curChatRole;

    public WhisperHint()
    {
        social_.OnWhisperReceive += OnWhisperReceive;
        social_.OnRecentRoleRemove += MarkReaded;
        social_.CacheManager.OnAllWhisperCacheCleared += MarkAllReaded;
    }

    /// <summary>By sender, in the order of their first unread whispers.</summary>
    public CollectionLAK<uint, SocialRoleHint> RoleHints { get; } = new();

    void OnWhisperReceive(SocialCastMsg msg)
    {
        if (msg.Sender.Equals(_curChatRole)) return;
        SocialHint.PlayArrivalSound();
        TryAddRoleHint(msg.Sender);
    }

    void TryAddRoleHint(SocialRole role)
    {
        // HintNum here counts senders, and the child counts messages. Two whispers from one player
        // and one from another give 2 here, and 2 and 1 on the children.
        if (!RoleHints.TryGetValue(role.PlayerId, out var hint))
        {
            RoleHints.Add(role.PlayerId, hint = new(role));
            AddChildSystems(hint);
            HintNum = RoleHints.Count;
        }
        hint.CountWhisper();
    }

    public SocialRole? GetFirstNoReadRole() => RoleHints.Count > 0 ? RoleHints[0].Value.Role : null;

    /// <summary>
    /// Does nothing for a role without unread whispers. The node leaves the child list, so that it
    /// can't keep the parent lit, and is then released from HintMgr.
    /// </summary>
    public void MarkReaded(SocialRole role)
    {
        if (!RoleHints.TryGetValue(role.PlayerId, out var hint)) return;
        RoleHints.Remove(role.PlayerId);
        RemoveChildSystems(hint);
        hint.Release();
        HintNum = RoleHints.Count;
    }

    /// <summary>
    /// Ends because each round removes the entry that GetFirstNoReadRole has just returned.
    /// </summary>
    void MarkAllReaded()
    {
        while (GetFirstNoReadRole() is { } role) MarkReaded(role);
    }

    /// <summary>The sender's conversation is open, so his messages count as read immediately.</summary>
    public void SetCurChat(SocialRole role) => _curChatRole = role;

    public void ClearCurChat() => _curChatRole = null;

    protected override bool Check() => HintNum > 0;

    /// <summary>
    /// Undoes the three subscriptions of the constructor; a new one there needs its counterpart
    /// here, or the model keeps calling this node.
    /// </summary>
    public override void Dispose()
    {
        social_.OnWhisperReceive = (social_.OnWhisperReceive - OnWhisperReceive)!;
        social_.OnRecentRoleRemove = (social_.OnRecentRoleRemove - MarkReaded)!;
        social_.CacheManager.OnAllWhisperCacheCleared = (social_.CacheManager.OnAllWhisperCacheCleared - MarkAllReaded)!;
    }
}

/// <summary>Counts one sender's unread whispers.</summary>
public sealed class SocialRoleHint : HintSystem
{
    public SocialRoleHint(SocialRole role)
    {
        Role = role;
        // Replaces the default of -1, so that the first CountWhisper gives 1.
        HintNum = 0;
    }

    public SocialRole Role { get; }

    internal void CountWhisper() => HintNum++;

    protected override bool Check() => HintNum > 0;
}
