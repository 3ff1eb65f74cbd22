namespace Banners;

/// <summary>The player's custom portrait, stored on the file server.</summary>
public sealed partial class PlayerState
{
    public Action<byte> eventPlayerIconIndexCheckUpdate = delegate { };

    /// <summary>The number of the image as the server has confirmed it; 0 for none.</summary>
    [Transient("an upload in progress")]
    public byte playerIconIndex_check { get; private set; }

    /// <summary>Requests permission, uploads and confirms; any failure calls back with false.</summary>
    public void PlayerIconChange(byte[] buffer, Action<bool> cb) =>
        PlayerIconRequest(isAllowed =>
        {
            if (isAllowed) FileManager.Inst.Upload(buffer, result => OnIconUploaded(result, cb));
            else cb(false);
        });

    void OnIconUploaded(FileManager.E_CanUpload result, Action<bool> cb)
    {
        if (result is FileManager.E_CanUpload.OK) PlayerIconFinished(cb);
        else cb(false);
    }

    public void PlayerIconRequest(Action<bool> cb) => mgr_.netRequest(cs_request_type.player_icon_request, null, cb);

    public void PlayerIconFinished(Action<bool> cb) =>
        mgr_.netRequest<cs_uint8>(cs_request_type.player_icon_finished, null, index =>
        {
            playerIconIndex_check = index?.value ?? playerIconIndex_check;
            cb(index is not null);
            if (index is not null) eventPlayerIconIndexCheckUpdate(playerIconIndex_check);
        });

    /// <summary>Another player's image, if he has one.</summary>
    public void PlayerIconGet(uint playerId, byte icon_index, Action<byte, bool, byte[]?> cb) =>
        FileManager.Inst.Download(playerId, icon_index, (result, bytes) => cb(icon_index, result is FileManager.E_CanDownload.OK, bytes));
}
