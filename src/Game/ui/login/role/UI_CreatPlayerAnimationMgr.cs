namespace Banners;

/// <summary>Directs the scene in which a new player becomes somebody.</summary>
public sealed class UI_CreatPlayerAnimationMgr : Component
{
    public UI_Createplayer m_CreatPlayer = null!;
    public SceneObject m_Camera = null!;

    protected override void Started()
    {
        UISoundMgr.Play(UISoundPlayType.Music, "BGM_Login", true);
        m_CreatPlayer.Show();
    }
}
