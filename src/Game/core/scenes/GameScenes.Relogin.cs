namespace Banners;

public sealed partial class GameScenes
{
    /// <summary>An object with this name survives until the login scene is there, to cover the screen. None of our scenes has one.</summary>
    const string Cover = "Canvas_Init";

    public void relogin()
    {
        abandon();
        StopBGMLoop();
        world_.Client.Coroutines.Start(Run(), this);

        IEnumerator<Wait> Run()
        {
            ui.reset();
            ui.showWaiting();
            SceneObject? cover = null;
            while (keepAliveObjs is [.., var last])
            {
                keepAliveObjs.RemoveAt(keepAliveObjs.Count - 1);
                if (last == null) DebugMgr.LogWarning("relogin one is null!", "");
                else if (last.Name == Cover) cover = last;
                else last.Destroy();
            }
            yield return Wait.Frame;
            DebugMgr.Log("Relogin start load level.", "");
            var driver = driver_;
            world_.Scenes.Load("login");
            ui.hideWaiting();
            // A reconnection that has failed was behind it.
            ui.hideLoading();
            if (cover != null) cover.Destroy();
            if (driver != null) driver.Object.Destroy();
        }
    }
}
