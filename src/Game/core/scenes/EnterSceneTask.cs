namespace Banners;

/// <summary>The scene transition in progress.</summary>
public enum EnterSceneTask
{
    none = 0,
    enterHomeTown = 1,
    enterHomeTownAndMainUI = 2,
    enterWorldMap = 3,
    enterBattle = 4,
}
