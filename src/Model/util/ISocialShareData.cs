namespace Banners;

/// <summary>Things that can be shown to others in the chat.</summary>
public interface ISocialShareData
{
    IRecord GetLinkRecord();
}
