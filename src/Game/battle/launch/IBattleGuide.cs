namespace Banners;

/// <summary>The tutorial overlay, as far as the battle scene needs it. <see cref="BattleMgr"/> finds it among its children, hidden ones too.</summary>
public interface IBattleGuide
{
    /// <summary>A tutorial is running; the back key does nothing meanwhile.</summary>
    bool isGuiding { get; }

    /// <summary>Runs the tutorial script of that name.</summary>
    void startGuideBattle(string methodName);

    /// <summary>The formation screen is appearing: starts the tutorial of this battle, if it has one.</summary>
    void checkGuideBattle(EmbattleInfo info);

    /// <summary>A battle script has called <c>guide_start</c>.</summary>
    void startGuide(int id);

    /// <summary>Whether the current step, if there is one, lets a drag begin on this box at this screen position.</summary>
    bool allowsDrag(Battle_Embattle_BoxInfo start, Vector2 pressPosition);

    /// <summary>Whether the current step, if there is one, lets the hero be dropped there; otherwise he goes back.</summary>
    bool allowsDrop(Battle_Embattle_BoxInfo stop, Vector2 position);
}
