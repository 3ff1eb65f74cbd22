namespace Banners;

/// <summary>
/// A player's avatar: the role's portrait, a custom one from the file server, or a named one. The local player's custom portrait is downloaded once and
/// shared.
/// </summary>
public sealed class UI_PlayerIcon : UiComponent
{
    public const string PhotoName_Croped = "photo_croped.png";

    /// <summary>Belongs to one login: the next may be with another account.</summary>
    sealed class OwnPicture(PlayerState player)
    {
        public readonly PlayerState Player = player;
        public Sprite? Sprite;
        public byte Index;
    }

    public Image headIcon = null!;
    public Image? border;
    public SceneObject? checking;
    public SpriteSet SDB_playerIcon = null!;

    cs_player_id? playerId_;
    bool isSelf_;

    /// <summary>Request counter, so that a late download does not replace a newer portrait.</summary>
    int requestNumber_;

    static OwnPicture Own
    {
        get
        {
            if (Client.Current.Find<OwnPicture>() is { } found && found.Player == Player) return found;
            var made = new OwnPicture(Player);
            Client.Current.Set(made);
            return made;
        }
    }

    static PlayerState Player => GameMgr.inst.playerState;

    public static bool hasCustomIcon(cs_player_id player) => player.icon_index != 0;

    public static Texture? Decode(string name, byte[] file) => ImageDecoder.Decode(name, file, FileManager.LargestPortraitSide);

    /// <summary>The image that the player has just uploaded: his portraits show it without a download.</summary>
    public static void CacheOwn(Texture picture, byte index)
    {
        Own.Sprite = Sprite.Of(picture);
        Own.Index = index;
    }

    /// <summary>The player himself, also when he changes his image.</summary>
    public void initializeSelf()
    {
        Begin(Player.playerInfo.raw);
        isSelf_ = true;
        Follow(Player, p => ref p.eventPlayerIconIndexCheckUpdate, OwnChanged);
        if (Player.playerIconIndex_check != 0) showChecking(Player.playerId, Player.playerIconIndex_check);
        else ShowCurrent();
    }

    public void initializeOther(cs_player_id player)
    {
        Begin(player);
        ShowCurrent();
    }

    public void initializeWithIconName(string name)
    {
        Begin(null);
        if (SDB_playerIcon.Find(name) is { } sprite) headIcon.Sprite = sprite;
        else Log.Error("UI_PlayerIcon.showWithIconName: can not find iconName:" + name);
    }

    void Begin(cs_player_id? player)
    {
        UnfollowAll();
        isSelf_ = false;
        requestNumber_++;
        playerId_ = player;
        checking.ShowIf(false);
    }

    void ShowCurrent()
    {
        if (hasCustomIcon(playerId_!)) showChecking(playerId_!.id, playerId_.icon_index);
        else ShowRole();
    }

    void ShowRole() => headIcon.Show(SDB_playerIcon, GameMgr.inst.g_role_info_k.GetValueOrDefault(playerId_!.role_id)?.player_icon);

    /// <summary>Shows a custom portrait, with the role's portrait as the placeholder and fallback.</summary>
    public void showChecking(uint playerId, byte index)
    {
        if (isSelf_ && Own is { Sprite: { } own } && Own.Index == index)
        {
            headIcon.Sprite = own;
            return;
        }
        ShowRole();
        int request = ++requestNumber_;
        Player.PlayerIconGet(playerId, index, (_, isOk, bytes) =>
        {
            if (IsDestroyed || request != requestNumber_) return;
            var texture = isOk && bytes is { } ? Decode($"player {playerId}", bytes) : null;
            if (isOk) Log.Message($"image decode result is:{texture is not null}");
            if (texture is not null) ShowOwn(texture, index);
            else Log.Error($"onCustomIconDownloaded: download failed, player id is {playerId}, player name is {playerId_?.name}");
        });
    }

    void ShowOwn(Texture texture, byte index)
    {
        headIcon.IsEnabled = true;
        headIcon.Sprite = Sprite.Of(texture);
        if (isSelf_)
        {
            Own.Sprite = headIcon.Sprite;
            Own.Index = index;
        }
    }

    /// <summary>The uploaded image is still in the player's folder.</summary>
    void OwnChanged(byte index)
    {
        if (index is not (1 or 2))
        {
            Log.Error("onTakePhotoSuccess: index is " + index);
            return;
        }
        requestNumber_++;
        if (Own is { Sprite: { } own } && Own.Index == index)
        {
            headIcon.Sprite = own;
            return;
        }
        Log.Message("UI_PlayerIcon.loadCropedPhoto");
        string file = Path.Combine(ClientSettings.Current.DataFolder, PhotoName_Croped);
        if (File.Exists(file) && Decode(PhotoName_Croped, File.ReadAllBytes(file)) is { } texture) ShowOwn(texture, index);
        else
        {
            Log.Message("doLoadCropedPhoto: download failed");
            showChecking(Player.playerId, index);
        }
    }
}

/// <summary>Placeholder in a template for a lazily created portrait.</summary>
public sealed class UI_PlayerIconWrapper : UiComponent
{
    public UI_PlayerIcon UIPlayerIcon = null!;

    UI_PlayerIcon? icon_;

    UI_PlayerIcon Icon
    {
        get
        {
            if (icon_ != null) return icon_;
            icon_ = UIPlayerIcon.Copy(Object, isActive: true);
            icon_.Rect.Stretch();
            return icon_;
        }
    }

    public void initializeSelf() => Icon.initializeSelf();
    public void initializeOther(cs_player_id player) => Icon.initializeOther(player);
    public void initializeWithIconName(string name) => Icon.initializeWithIconName(name);
}
