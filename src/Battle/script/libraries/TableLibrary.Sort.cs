namespace Banners.FPLua;

/// <summary>The sort is unstable but must be deterministic, so this exact quicksort is part of the battle's rules.</summary>
static partial class TableLibrary
{
    static int Sort(IScriptState L)
    {
        int count = Length(L);
        if (!L.IsNoneOrNil(2)) L.L_CheckType(2, LuaType.LUA_TFUNCTION);
        L.SetTop(2);
        Sort(L, 1, count);
        return 0;
    }

    static void Sort(IScriptState L, int low, int high)
    {
        while (low < high)
        {
            if (IsLess(L, high, low)) Swap(L, low, high);
            if (high - low == 1) return;
            int middle = (low + high) / 2;
            if (IsLess(L, middle, low)) Swap(L, middle, low);
            else if (IsLess(L, high, middle)) Swap(L, middle, high);
            if (high - low == 2) return;
            int pivot = Partition(L, low, high, middle);
            // The smaller part first, so the calls nest no deeper than the logarithm of the count.
            if (pivot - low < high - pivot)
            {
                Sort(L, low, pivot - 1);
                low = pivot + 1;
            }
            else
            {
                Sort(L, pivot + 1, high);
                high = pivot - 1;
            }
        }
    }

    /// <summary>Moves the pivot to its final position, between the smaller and the larger elements.</summary>
    static int Partition(IScriptState L, int low, int high, int middle)
    {
        L.RawGetI(1, middle);
        int pivot = L.GetTop(), i = low, j = high - 1;
        Swap(L, middle, high - 1);
        while (true)
        {
            while (IsItemLess(L, ++i, pivot))
                if (i >= high) L.L_Error("invalid order function for sorting");
            while (IsPivotLess(L, pivot, --j))
                if (j <= low) L.L_Error("invalid order function for sorting");
            if (j < i) break;
            Swap(L, i, j);
        }
        L.Pop(1);
        Swap(L, high - 1, i);
        return i;
    }

    static void Swap(IScriptState L, int i, int j)
    {
        L.RawGetI(1, i);
        L.RawGetI(1, j);
        L.RawSetI(1, i);
        L.RawSetI(1, j);
    }

    static bool IsLess(IScriptState L, int i, int j)
    {
        L.RawGetI(1, j);
        bool isLess = IsItemLess(L, i, L.GetTop());
        L.Pop(1);
        return isLess;
    }

    static bool IsItemLess(IScriptState L, int i, int place)
    {
        L.RawGetI(1, i);
        return IsTopLess(L, -1, place);
    }

    static bool IsPivotLess(IScriptState L, int pivot, int j)
    {
        L.RawGetI(1, j);
        return IsTopLess(L, pivot, -1);
    }

    /// <summary>Compares two stack values, one of them on top, which is popped.</summary>
    static bool IsTopLess(IScriptState L, int a, int b)
    {
        a = L.AbsIndex(a);
        b = L.AbsIndex(b);
        bool isLess;
        if (L.IsNil(2)) isLess = L.Compare(a, b, CompareOp.LUA_OPLT);
        else
        {
            L.PushValue(2);
            L.PushValue(a);
            L.PushValue(b);
            L.Call(2, 1);
            isLess = L.ToBoolean(-1);
            L.Pop(1);
        }
        L.Pop(1);
        return isLess;
    }
}
