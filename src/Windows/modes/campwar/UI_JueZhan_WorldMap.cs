/*
 * Lists the running camp wars in a fixed set of slots and leads the player into the chosen one.
 * Opening the window hands each slot its war and JoinJueZhan as the callback; a tap comes back
 * through it with that war. JoinJueZhan either shows why entry is refused or lets Enter swap the
 * windows.
 */
namespace Banners;

/// <summary>The running camp wars, up to three; one is entered from here.</summary>
public sealed class UI_JueZhan_WorldMap : UI_HalfScreenWindow
{
    public List<UI_JueZhan_WorldMap_Slot> m_Slots = [];

    static PlayerState Player => GameMgr.inst.playerState;

    void OnOpen()
    {
        // Slots and wars are matched by position. A slot without a war gets null and hides itself.
        foreach (var (i, slot) in m_Slots.Index()) slot.Init(Player.jueZhanMgrState.jueZhans.Values.ElementAtOrDefault(i), JoinJueZhan);
    }

    void JoinJueZhan(JueZhanState jueZhan)
    {
        var own = Player.jueZhanPlayer;
        // The checks run in order and only the first that fails is reported. A player who has
        // joined a war may enter only that one; a player who has joined none may enter any open
        // war.
        if (!Player.FuncIsOpen(E_g_function.jueZhan)) UIDlgMgr.showMessage("ui_juezhan_wars_locked");
        else if (!jueZhan.isOpen) UIDlgMgr.showMessage("ui_juezhan_wars_closed");
        else if (own.isJoinedJueZhan && own.jueZhanId != jueZhan.id) UIDlgMgr.showMessage("ui_juezhan_wars_other");
        else Enter(jueZhan);
    }

    /// <summary>Replaces the map from which this list was opened.</summary>
    void Enter(JueZhanState jueZhan)
    {
        // The map is recognised by its UI_JueZhan component and may be absent. It is closed before
        // the new one opens, so two maps with different wars never stand together.
        var shown = UIWindowMgr.inst!.OpenWindows.FirstOrDefault(window => window.Get<UI_JueZhan>() != null);
        close();
        if (shown != null) UIWindowMgr.close(shown);
        UIWindowMgr.open("UI_JueZhan", new UI_JueZhan_OpenParam(jueZhan));
    }
}

/// <summary>One war of the list; hidden without one.</summary>
public sealed class UI_JueZhan_WorldMap_Slot : UiComponent
{
    public TextureLoader m_Picture = null!, m_Flag1 = null!, m_Flag2 = null!;
    public UIText m_Name = null!;
    public SceneObject m_Joined = null!;

    /// <summary>
    /// Does nothing until Init supplies a war, so an early tap is harmless.
    /// </summary>
    Action join_ = delegate { };

    public void Init(JueZhanState? war, Action<JueZhanState> join)
    {
        Object.IsActive = war is not null;
        if (war is null) return;
        join_ = () => join(war);
        m_Name.TranslateText = war.name;
        m_Picture.SetPath("UI/JueZhan/JueZhan_Bg/" + war.icon);
        m_Flag1.SetPath(CampWarWindows.FlagPath(war.camp1Id));
        m_Flag2.SetPath(CampWarWindows.FlagPath(war.camp2Id));
        m_Joined.IsActive = GameMgr.inst.playerState.jueZhanPlayer.jueZhanId == war.id;
    }

    public void OnButtonJoin() => join_();
}
