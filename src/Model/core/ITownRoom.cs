namespace Banners;

/// <summary>The people in the home town, while it is on screen.</summary>
public interface ITownRoom
{
    /// <summary>The player's own figure stands in the town.</summary>
    bool hasPlayer { get; }

    /// <summary>Starts the town's own sounds.</summary>
    void playAmbience();

    void login(cs_room_du_info info);
    void logout(uint id);
    void syncPos(cs_room_du_pos pos);
    void syncInfo(cs_room_du_info info);

    /// <summary>Walks the player to an NPC and opens its menu.</summary>
    void moveToNpc(ushort npcId, bool isOpenMailDirectly) { }

    /// <summary>Takes a figure away, if it is there.</summary>
    void destroyNpc(ushort id) { }

    /// <summary>The mystic shop's keeper comes to town while his shop is open.</summary>
    void TryCreateMysticNPC() { }
}
