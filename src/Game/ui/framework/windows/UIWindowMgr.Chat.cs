namespace Banners;

/// <summary>The chat panel slides in above the open windows, and later windows open above it: it borrows a sorting order.</summary>
public sealed partial class UIWindowMgr
{
    int customSortingOrder;

    static IGroupChat? Chat => Client.Current.Find<IGroupChat>();

    public int GetGroupChatSortingOrder()
    {
        customSortingOrder++;
        return SortingOffset + nextWindowCanvasSortingOrder++;
    }

    /// <summary>Windows above the chat move down with the counter, or whatever opens next would share the top one's order.</summary>
    public void ReleaseSortingOrder()
    {
        customSortingOrder--;
        ReleaseSortingOrder(Chat?.sortingOrder ?? int.MaxValue, getTopWindowStack() ?? []);
    }

    void CheckReturnSorttingOrder()
    {
        if (customSortingOrder == 0 || getTopWindow() != null || Chat is { isShowing: true }) return;
        nextWindowCanvasSortingOrder -= customSortingOrder;
        customSortingOrder = 0;
        Chat?.sortingOrder = nextWindowCanvasSortingOrder;
    }
}
