/*
 * Turns a graphic's grey look on or off through IsGrey.
 */
namespace Banners;

public static class SpriteGray
{
    public static void SetGray(Graphic graphic, bool gray) => graphic.IsGrey = gray;

    public static void UnsetGray(Graphic graphic) => graphic.IsGrey = false; // Nothing calls it.
}
