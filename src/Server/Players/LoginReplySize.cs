namespace Banners.Server;

/// <summary>A player whose record doesn't fit into the login answer could never log in again, so no such record is saved.</summary>
static class LoginReplySize
{
    /// <summary>A client's largest frame, less the byte of the result.</summary>
    const int MaxRecordSize = FrameLink.RecvBufSize - FrameLink.LengthSize - 1;

    /// <summary>Only a login may grow the record beyond this, because it needs room for its catch-up.</summary>
    const int MaxSizeInPlay = MaxRecordSize - 20_000;

    public static void Check(Store.Change change)
    {
        if (change.After is not PlayerData now || Bots.IsBot(now.State.player_id)) return;
        byte[] record = now.State.ToBytes();
        bool growsInPlay = record.Length > MaxSizeInPlay && change.Before is PlayerData before && before.LastLogin == now.LastLogin
            && record.Length > before.State.ToBytes().Length;
        Refusal.If(growsInPlay || record.Length > MaxRecordSize);
        if (!new cs_player_state().deserialize(new RecordReader(record, 0, record.Length)))
            throw new InvalidOperationException($"A list or a text in the record of player {now.State.player_id} exceeds the client's limit.");
    }
}
