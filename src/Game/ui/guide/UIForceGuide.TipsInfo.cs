/*
 * Holds a speech bubble's text, speaker, icon path and position as plain data, fixed once the
 * object initializer has run.
 */
namespace Banners;

public partial class UIForceGuide
{
    /// <summary>What a guide says, and where.</summary>
    public sealed class TipsInfo
    {
        /// <summary>
        /// False unless the initializer sets it.
        /// </summary>
        public bool isShow { get; init; }
        public string iconPath { get; init; } = "";
        public string name { get; init; } = "";
        public string dialogText { get; init; } = "";
        public Vector2 pos { get; init; }
        public bool ShowBG { get; init; }
    }
}
