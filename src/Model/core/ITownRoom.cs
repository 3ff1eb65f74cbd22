namespace Banners;

/// <summary>The town's characters, while it is on screen.</summary>
public interface ITownRoom
{
    /// <summary>The player's own character has spawned.</summary>
    bool hasPlayer { get; }

    /// <summary>Starts the town's own sounds.</summary>
    void playAmbience();

    void login(cs_room_du_info info);
    void logout(uint id);
    void syncPos(cs_room_du_pos pos);
    void syncInfo(cs_room_du_info info);

    /// <summary>Walks the player to an NPC and opens its menu.</summary>
    void moveToNpc(ushort npcId, bool isOpenMailDirectly) { }

    /// <summary>Removes an NPC, if it is there.</summary>
    void destroyNpc(ushort id) { }

    /// <summary>The mystic shop's keeper comes to town while his shop is open.</summary>
    void TryCreateMysticNPC() { }
}
