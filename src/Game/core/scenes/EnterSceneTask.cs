namespace Banners;

/// <summary>The change of scenes that is under way.</summary>
public enum EnterSceneTask
{
    none = 0,
    enterHomeTown = 1,
    enterHomeTownAndMainUI = 2,
    enterWorldMap = 3,
    enterBattle = 4,
}
