/*
 * Adds change detection to the profile. A new record replaces the old one in update, and then each
 * of the three smaller methods compares the current value with the last announced one and raises
 * its event only if they differ. The remembered values start from the constructor's record, so the
 * first profile announces nothing.
 */
namespace Banners;

/// <summary>The local player's public profile, with change events.</summary>
public sealed class MineInfo(cs_player_id id, PlayerState ps) : PlayerInfo(id)
{
    byte oldVip = id.vip, oldLevel = id.level;
    uint oldPower = id.power;

    public Action<uint> eventUpdatePower = delegate { };
    public Action eventUpdateLevel = delegate { };
    public Action eventUpdateVip = delegate { };

    /// <summary>Announces the features unlocked by a level-up before the level-up itself.</summary>
    public void update(cs_player_id id)
    {
        // Must be read before Replace, which changes what level returns.
        byte before = level;
        Replace(id);
        ps.FuncState.UpdateLockState();
        updatePower();
        updateVip();
        updateLevel();
        ps.eventSevenDayPlayerLevelUpdate();
        // Reports each level gained: going from 10 to 12 submits 11 and 12. The counter is an int
        // because a byte could never pass a level of 255 and end the loop.
        for (int reached = before + 1; reached <= level; reached++) ForSDK.extendInfoSubmitLevelUp(reached, "levelUp");
    }

    public void updatePower()
    {
        // Remembers the new power and passes that same value to the listeners.
        if (power != oldPower) eventUpdatePower(oldPower = power);
    }

    public void updateVip()
    {
        if (vip == oldVip) return;
        oldVip = vip;
        eventUpdateVip();
    }

    public void updateLevel()
    {
        if (level == oldLevel) return;
        oldLevel = level;
        eventUpdateLevel();
    }
}
