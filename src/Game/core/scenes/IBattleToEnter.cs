namespace Banners;

/// <summary>A battle that a mode has prepared, as far as the change of scenes needs it.</summary>
public interface IBattleToEnter
{
    E_g_battle_type type { get; }

    /// <summary>The scene of the battlefield.</summary>
    string map { get; }

    /// <summary>Called when the scenes are loaded: shows the formation screen, or starts at once.</summary>
    void enter();
}
