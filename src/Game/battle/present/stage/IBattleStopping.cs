namespace Banners;

/// <summary>The result screen. Its template "BattleStopping" is made with the battle's interface; without one a battle simply ends.</summary>
public interface IBattleStopping
{
    void init(BattleField bf);
    void start(cs_battle_result result);

    /// <summary>The player has left it.</summary>
    bool isFinished { get; }
}
