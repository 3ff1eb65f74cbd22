namespace Banners;

/// <summary>Objects that can be linked in chat.</summary>
public interface ISocialShareData
{
    IRecord GetLinkRecord();
}
