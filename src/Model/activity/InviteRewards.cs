namespace Banners;

/// <summary>One step of the rewards for inviting players.</summary>
public sealed class InviteRewards(PlayerState ps, g_invite_rewards row)
{
    readonly PlayerState ps_ = ps;

    public g_invite_rewards stat => row;
    public byte type => row.type;
    public byte index => row.index;
    public byte value { get; private set; }
    public byte gotTimes { get; private set; }

    public void update(cs_invite_value s) => (value, gotTimes) = (s.value, s.got_times);
}
