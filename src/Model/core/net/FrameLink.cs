using System.Buffers.Binary;

namespace Banners;

/// <summary>Handles one frame's payload, which lies in the receive buffer and is only valid during the call.</summary>
public delegate void FrameHandler(byte[] buffer, int index, int length);

/// <summary>
/// Length-prefixed framing for both ends of a link: a four-byte big-endian length, then the payload. Any failure closes the connection and is logged, never
/// thrown.
/// </summary>
public sealed class FrameLink(ILink link) : IDisposable
{
    public const int RecvBufSize = 262144, SendBufSize = 32768, LengthSize = 4;

    readonly byte[] recvBuf_ = new byte[RecvBufSize];
    byte[] sendBuf_ = new byte[SendBufSize];
    int recvBufLen_, sendBufLen_;

    public bool isConnected { get; private set; } = true;

    public int unsentBytes => sendBufLen_;

    /// <summary>Reads what has arrived and dispatches the complete frames, or only the first.</summary>
    public void receive(bool oneMsg, FrameHandler msgReceived)
    {
        if (fill()) dispatch(oneMsg, msgReceived);
    }

    /// <summary>Dispatches one frame, reading from the link only if none is buffered. False if there was none.</summary>
    public bool receiveNext(FrameHandler msgReceived) => isConnected && (isComplete(0, out _) || fill()) && dispatch(true, msgReceived);

    bool dispatch(bool oneMsg, FrameHandler msgReceived)
    {
        int at = 0;
        while (isConnected && isComplete(at, out uint length))
        {
            msgReceived(recvBuf_, at + LengthSize, (int)length);
            at += LengthSize + (int)length;
            if (oneMsg) break;
        }
        if (at == 0 && isFull)
        {
            isComplete(0, out uint length);
            Log.Error($"NetConnection.receive: Msg too long!!! msgLen is {length}, recvBufLen_ is {recvBufLen_}, RecvBufSize is {RecvBufSize}");
        }
        else if (at > 0)
        {
            recvBufLen_ -= at;
            recvBuf_.AsSpan(at, recvBufLen_).CopyTo(recvBuf_);
        }
        return at > 0;
    }

    bool isFull => recvBufLen_ == RecvBufSize;

    bool isComplete(int at, out uint length)
    {
        int there = recvBufLen_ - at - LengthSize;
        length = there < 0 ? 0 : BinaryPrimitives.ReadUInt32BigEndian(recvBuf_.AsSpan(at));
        return there >= 0 && length <= there;
    }

    bool fill()
    {
        if (!isConnected) return false;
        // If the buffer is full and its first frame is still incomplete, that frame can never fit.
        if (isFull && isComplete(0, out _)) return true;
        int? received;
        try
        {
            received = isFull ? 0 : link.Receive(recvBuf_.AsSpan(recvBufLen_));
        }
        catch (Exception e)
        {
            return closeWith($"receive failed: {e.Message}");
        }
        if (received == 0)
        {
            if (isFull) Log.Error($"NetConnection.receive(recved == 0): Msg too long!!! recvBufLen_ is {recvBufLen_}, RecvBufSize is {RecvBufSize}");
            return closeWith("connection closed by server.");
        }
        recvBufLen_ += received ?? 0;
        return true;
    }

    /// <summary>Queues a frame behind what is already waiting; the buffer grows for one that does not fit.</summary>
    public void fillSendBuf(ReadOnlySpan<byte> msg)
    {
        int end = sendBufLen_ + LengthSize + msg.Length;
        if (end > sendBuf_.Length) Array.Resize(ref sendBuf_, Math.Max(end, sendBuf_.Length * 2));
        BinaryPrimitives.WriteInt32BigEndian(sendBuf_.AsSpan(sendBufLen_), msg.Length);
        msg.CopyTo(sendBuf_.AsSpan(sendBufLen_ + LengthSize));
        sendBufLen_ = end;
    }

    /// <summary>Sends as much as the link takes now and keeps the rest.</summary>
    public void flushSendBuf()
    {
        if (sendBufLen_ == 0 || !isConnected) return;
        try
        {
            int sent = link.Send(sendBuf_.AsSpan(0, sendBufLen_));
            sendBufLen_ -= sent;
            if (sent == 0 || sendBufLen_ == 0) return;
            Log.Message($"send remain size: {sendBufLen_}");
            sendBuf_.AsSpan(sent, sendBufLen_).CopyTo(sendBuf_);
        }
        catch (Exception e)
        {
            closeWith($"send failed: {e.Message}");
        }
    }

    bool closeWith(string why)
    {
        Log.Message(why);
        isConnected = false;
        return false;
    }

    public void Dispose()
    {
        isConnected = false;
        link.Dispose();
    }
}
