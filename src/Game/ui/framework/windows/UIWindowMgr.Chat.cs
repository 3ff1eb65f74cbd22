namespace Banners;

/// <summary>The chat panel slides in above the open windows, and later windows open above it: it borrows a sorting order.</summary>
public sealed partial class UIWindowMgr
{
    int customSortingOrder;

    static IGroupChat? Chat => Client.Current.Find<IGroupChat>();

    public int GetGroupChatSortingOrder()
    {
        customSortingOrder++;
        return OrderLift + nextWindowCanvasSortingOrder++;
    }

    public void ReleaseSortingOrder()
    {
        customSortingOrder--;
        nextWindowCanvasSortingOrder--;
        CheckReturnSorttingOrder();
    }

    void CheckReturnSorttingOrder()
    {
        if (customSortingOrder == 0 || getTopWindow() != null || Chat is { isShowing: true }) return;
        nextWindowCanvasSortingOrder -= customSortingOrder;
        customSortingOrder = 0;
        Chat?.sortingOrder = nextWindowCanvasSortingOrder;
    }
}
