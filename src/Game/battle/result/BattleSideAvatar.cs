/*
 * Shows exactly one of two child objects, the player's icon if there is a portrait and the army's
 * seal otherwise.
 */
namespace Banners;

/// <summary>A side's avatar: the player's portrait, another player's, or an army's seal as the fallback.</summary>
public sealed class BattleSideAvatar : UiComponent
{
    public UI_PlayerIconWrapper player = null!;
    public Image army = null!;
    public SpriteSet faces = null!, factions = null!;

    public void Show(cs_battle_player_info side)
    {
        // The local player has a portrait even with icon_index 0; others need a nonzero index.
        bool isMe = GameMgr.inst.playerState is { } me && me.playerId == side.player_id, hasPortrait = isMe || side.icon_index != 0;
        (player.Object.IsActive, army.Object.IsActive) = (hasPortrait, !hasPortrait);
        // A seal missing from faces is looked up in factions.
        if (!hasPortrait) army.Show(faces.Find(side.icon) is null ? factions : faces, side.icon);
        else if (isMe) player.initializeSelf();
        else player.initializeOther(new() { id = side.player_id, icon_index = side.icon_index });
    }
}
