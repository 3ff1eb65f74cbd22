/*
 * Adds VIP experience and raises the VIP level while the total reaches the next row's exp; the
 * total isn't spent, and a falling total takes no level away.
 */
namespace Banners.Server;

public sealed partial class Player
{
    public void ReceiveVipExperience(long amount)
    {
        State.vip_exp = (uint)Math.Clamp(State.vip_exp + amount, 0, uint.MaxValue);
        while (server.Tables.g_vip_k.TryGetValue((byte)(State.player_info.vip + 1), out var next) && State.vip_exp >= next.exp) State.player_info.vip++;
    }
}
