namespace Banners;

/// <summary>
/// The battle intro: the formation screen's armies march towards each other, the battle's dialogue follows, and a fade leads to the formation screen. An
/// animation moves the cameras and the march slots; each army follows one slot.
/// </summary>
public sealed class Battle_EmBattleAnim : UiComponent
{
    const float DustLife = 6;

    /// <summary>The slots of one to nine armies, in marching order.</summary>
    static readonly int[][] blue_ =
    [
        [1], [1, 4], [1, 0, 2], [1, 0, 2, 3], [1, 0, 2, 3, 4], [1, 0, 2, 3, 4, 5],
        [1, 0, 2, 3, 4, 5, 7], [1, 0, 2, 3, 4, 5, 6, 8], [1, 0, 2, 3, 4, 5, 6, 7, 8],
    ];

    static readonly int[][] red_ =
    [
        [1], [1, 4], [1, 6, 8], [1, 6, 8, 4], [1, 6, 8, 3, 4], [1, 6, 8, 3, 4, 5],
        [1, 8, 6, 3, 4, 5, 7], [1, 8, 2, 3, 4, 5, 6, 0], [1, 0, 2, 3, 4, 5, 6, 7, 8],
    ];

    static readonly Vector3 outOfView_ = new(0, -100, -1000);

    sealed class Marcher(Battle_Embattle_BoxInfo box, SceneObject slot, float dustTimer)
    {
        public readonly Battle_Embattle_BoxInfo Box = box;
        public readonly SceneObject Slot = slot;
        public float DustTimer = dustTimer;
    }

    public SceneObject ClickToSkip = null!, m_Share = null!;
    public Image CameraMask = null!;
    public float CameraMaskTweenTime = 0.4f;
    public string vfx_yan_name = "chenyan";
    public float vfx_time_interval = 3, offect_y = 0.5f;

    /// <summary>The walk animation's speed for each side.</summary>
    public float off_AnimSpeed = 1, def_AnimSpeed = 1;

    /// <summary>The template with the slots and the camera; one of its animation's states is chosen at random.</summary>
    public string stage = "";

    readonly List<Marcher> marchers_ = [];
    readonly List<RenderNode> dust_ = [];
    Animator? anim_;
    bool isSkipped_;

    /// <summary>Skip and share are there during the march, but not on a shared picture.</summary>
    Borrowable<bool> Buttons => field ??= new(true, isShown =>
    {
        ClickToSkip.IsActive = isShown;
        m_Share.IsActive = isShown && ShareMgr.CanShareBattle;
    });

    static BattleCrowds Crowds => BattleMgr.inst!.crowds;

    /// <param name="storyID">The dialogue that follows the march; 0 for none.</param>
    /// <param name="end">Called while the mask covers the screen.</param>
    public void start(uint storyID, Battle_Embattle screen, Action end)
    {
        Object.IsActive = true;
        Buttons.Own = true;
        Crowds.vfx.load(vfx_yan_name);
        anim_ = World.Templates.New(stage).Get<Animator>()!;
        string[] clips = [.. anim_.States!.Names];
        anim_.Play(clips[Client.Current.Random.Next(clips.Length)]);
        Crowds.meshes.camera = anim_.Object.GetInChildren<Camera>();
        AssignSlots(screen.off_BoxsInfo, anim_.Object.Children[0], blue_);
        AssignSlots(screen.def_BoxsInfo, anim_.Object.Children[1], red_);
        Run(Play(storyID, screen, end));
    }

    /// <summary>A lent hero leads, otherwise the strongest. Armies beyond the slots wait out of view.</summary>
    void AssignSlots(List<Battle_Embattle_BoxInfo> side, SceneObject slots, int[][] table)
    {
        var boxes = side.FindAll(b => b.hero is not null);
        if (boxes.Count == 0)
        {
            DebugMgr.LogWarning("军团数量：0", "");
            return;
        }
        for (int i = 0; i < boxes.Count; i++)
            if (boxes[i].hero!.isMineNpcHero) (boxes[0], boxes[i]) = (boxes[i], boxes[0]);
        if (!boxes[0].hero!.isMineNpcHero) boxes = [.. boxes.OrderByDescending(b => b.hero!.power)];
        foreach (var spare in boxes.Skip(table.Length)) spare.changeLegionPostion(outOfView_);
        foreach (var (box, slot) in boxes.Zip(table[Math.Min(boxes.Count, table.Length) - 1]))
        {
            marchers_.Add(new(box, slots.Children[slot], Client.Current.Random.between(0, vfx_time_interval)));
            box.playAnim("move", true, true);
        }
    }

    IEnumerator<Wait> Play(uint storyID, Battle_Embattle screen, Action end)
    {
        while (anim_!.IsPlaying && !isSkipped_)
        {
            March();
            yield return Wait.Frame;
        }
        anim_.GoToEnd();
        March();
        Buttons.Own = false;
        foreach (var marcher in marchers_)
        {
            marcher.Box.updateAnimSpeed(1);
            marcher.Box.playAnim("idle", true, true);
        }
        if (storyID != 0)
        {
            bool isTalking = true;
            UIWindowMgr.open("UI_Talk", new UI_Talk_TalkData(storyID, () => isTalking = false));
            yield return Wait.For(() => !isTalking);
        }
        yield return Wait.For(CameraMask.FadeTo(1, CameraMaskTweenTime));
        ClearStage();
        foreach (var box in screen.off_BoxsInfo.Concat(screen.def_BoxsInfo)) box.changeLegionPostion(box.pos);
        Crowds.meshes.camera = screen.camera_;
        end();
        yield return Wait.For(CameraMask.FadeTo(0, CameraMaskTweenTime));
        Object.Destroy();
    }

    void March()
    {
        foreach (var marcher in marchers_)
        {
            marcher.Box.changeLegionPostion(marcher.Slot.Position);
            marcher.Box.updateAnimSpeed(marcher.Box.isOffensive ? off_AnimSpeed : def_AnimSpeed);
            marcher.DustTimer -= World.Clock.Delta;
            if (marcher.DustTimer > 0) continue;
            marcher.DustTimer = vfx_time_interval;
            var node = new RenderNode(Crowds.vfx, marcher.Slot.Position, Vector3.UnitZ, DustLife);
            node.addVFX(vfx_yan_name, DustLife, offect_y, true);
            dust_.Add(node);
        }
    }

    protected override void Update()
    {
        foreach (var node in dust_) node.update(0);
    }

    /// <summary>Does nothing while the march stands still for a shared picture.</summary>
    public void Skip() => isSkipped_ |= Buttons.Value;

    public void Share()
    {
        if (ShareMgr.inst is { isProgress: false } share) Run(Sharing(share));
    }

    IEnumerator<Wait> Sharing(ShareMgr share)
    {
        using var buttons = Buttons.Borrow(false);
        share.ShowBattlePreview(null);
        yield return Wait.For(() => !share.isProgress);
    }

    void ClearStage()
    {
        foreach (var node in dust_) node.destroy();
        dust_.Clear();
        if (anim_ != null) anim_.Object.Destroy();
    }

    protected override void Destroyed() => ClearStage();
}
