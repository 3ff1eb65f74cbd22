namespace Banners;

/// <summary>A character's nameplate: name, offered feature, badges and guide arrow.</summary>
public sealed class RoomHUD_2D : UiComponent
{
    const float hudHeightOffset_ = 0.17f, OnMount = 0.5f, showingDistance_player_ = 5, showingDistance_Npc = 20;

    static readonly Color mine_ = Color.Hex("#C9F0A0"), npc_ = Color.Hex("#FFDB8C");

    public SpriteSet DBGuideStage = null!, DBNpcIcon = null!, DBTitle = null!;
    public SceneObject GuideStagePanel = null!, NamePanel = null!, TitlePanel = null!;
    public List<Image> Title = [];
    public Image GuideStageIcon = null!, GuideStageLevel = null!, NpcIcon = null!;
    public Text PlayerName = null!;
    public SceneObject NpcArrow = null!;

    /// <summary>How the arrow bounces.</summary>
    public Vector3 ArrowMoveDis;

    float hudHeight_;
    Tween? tweener_;

    public RoomDu du { get; private set; } = null!;

    public void initialize(RoomDu person)
    {
        du = person;
        hudHeight_ = du.modelHeight + hudHeightOffset_;
        byte feature = du.isNpc ? GameMgr.inst.g_npc_k[du.npcId].function_type : (byte)0;
        NpcIcon.Object.IsActive = feature != 0;
        if (feature != 0) SetSprite(NpcIcon, DBNpcIcon, GameMgr.inst.g_function_display_k.GetValueOrDefault(feature)?.icon);
        else NpcArrow.LocalPosition -= new Vector3(0, 73.8f, 0);
        NpcArrow.IsActive = false;
        syncInfo(du.duInfo);
        PlayerName.Value = du.humanName;
        if (du.isMe || du.isNpc) PlayerName.Color = du.isMe ? mine_ : npc_;
        showOrHide();
    }

    static void SetSprite(Image image, SpriteSet from, string? name)
    {
        if (name is not null && from.Find(name) is { } sprite) image.Sprite = sprite;
        else image.Object.IsActive = false;
    }

    public void syncInfo(cs_room_du_info info)
    {
        RefreshGuidestageRwd(info.guide_stage_id);
        prfreshTitle(info.titles);
        RefreshPanelPos();
    }

    /// <summary>The badge of the last chapter that the player has finished.</summary>
    void RefreshGuidestageRwd(byte stage)
    {
        var stages = GameMgr.inst.g_guide_stage_k;
        var row = stages.GetValueOrDefault((byte)(stage > 0 ? stage - 1 : stages.Count));
        GuideStagePanel.IsActive = row is { rwd_icon: not "" };
        if (!GuideStagePanel.IsActive) return;
        SetSprite(GuideStageIcon, DBGuideStage, row!.rwd_icon);
        SetSprite(GuideStageLevel, DBGuideStage, "post_level_" + row.level);
    }

    void prfreshTitle(List<cs_title> titles)
    {
        TitlePanel.IsActive = titles.Count > 0;
        for (int i = 0; i < Title.Count; i++)
        {
            Title[i].Object.IsActive = i < titles.Count;
            if (i >= titles.Count) continue;
            SetSprite(Title[i], DBTitle, GameMgr.inst.g_title_k.GetValueOrDefault(GameMgr.combineIndex(titles[i].id, titles[i].index))?.icon);
            Title[i].Rect.Size = Title[i].NaturalSize;
        }
    }

    void RefreshPanelPos()
    {
        float inset = 0;
        foreach (var panel in (ReadOnlySpan<SceneObject>)[NamePanel, GuideStagePanel])
        {
            if (!panel.IsActive) continue;
            float height = panel.Rect!.Height;
            panel.Rect.Dock(Axis.Y, false, inset, height);
            inset += height;
        }
    }

    /// <summary>The nameplate's canvas position, from the centre; null when it is not visible.</summary>
    Vector2? calcHUDCanvasPos()
    {
        if (Room.inst is not { player: { } me } room) return null;
        var place = du.Object.Position;
        var eye = room.roomCamera;
        if (place.Z <= eye.Object.Position.Z) return null;
        float distance = du.isNpc ? showingDistance_Npc : showingDistance_player_;
        if (!du.isMe && Vector3.DistanceSquared(place, me.Object.Position) > distance * distance) return null;
        float height = hudHeight_ + (du.isOnMount ? Math.Max(OnMount, du.seatHeight) : 0);
        var at = eye.WorldToViewport(place + new Vector3(0, height, 0));
        if (at is not { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 }) return null;
        return new Vector2(at.X - 0.5f, at.Y - 0.5f) * Object.Parent!.Rect!.Size;
    }

    public void showOrHide()
    {
        var at = calcHUDCanvasPos();
        Object.IsActive = at is not null;
        if (at is { } position) Object.LocalPosition = new(position, 0);
    }

    /// <summary>Whether the name, an icon, a badge or the guide arrow is drawn at this pixel. The name's rectangle is wider than its text.</summary>
    public bool Shows(Vector2 pixel) =>
        PlayerName.Rect.Contains(pixel) && Math.Abs(PlayerName.Object.ToLocal(new(pixel, 0)).X) <= PlayerName.NaturalSize.X / 2
        || Object.GetAllInChildren<Image>().Any(image => image.Rect.Contains(pixel));

    public void ArrowShow()
    {
        NpcArrow.IsActive = true;
        if (tweener_ is { } bounce) bounce.Restart();
        else tweener_ = NpcArrow.MoveLocalTo(NpcArrow.LocalPosition + ArrowMoveDis, 0.7).Loop(Loop.PingPong);
    }

    public void ArrowHide()
    {
        tweener_?.Pause();
        NpcArrow.IsActive = false;
    }
}
