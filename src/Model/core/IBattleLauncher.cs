namespace Banners;

/// <summary>The battle scene as the modes see it: they pass it the setup that the server has sent.</summary>
public interface IBattleLauncher
{
    /// <summary>A battle is being fought that is worth finishing without a link.</summary>
    bool outlivesLink => false;

    void InitializeRunTimeBattle(cs_battle_field_info info, Action<cs_battle_result>? result);

    /// <summary>The battle will not begin: leaves the scene.</summary>
    void close(bool isHideWaiting);
}
