namespace Banners;

/// <summary>Everything that takes part in the battle, found by its handle and stepped in order.</summary>
public sealed partial class BattleField
{
    readonly Dictionary<int, BattleObject> guidToObjects_ = [];
    readonly List<BattleObject> objects_ = [], objects_new_ = [];
    readonly List<BattleLegion> legions_ = [];
    int guidGen_;

    /// <summary>1, 2, 3 … in order of creation; 0 means no object to the scripts.</summary>
    internal int nextGuid() => ++guidGen_;

    /// <summary>The handle finds the object at once. Legions are stepped at once too, all others from the next logic frame on.</summary>
    internal void addObject(BattleObject obj)
    {
        guidToObjects_[obj.guid] = obj;
        if (obj is BattleLegion legion) legions_.Add(legion);
        else objects_new_.Add(obj);
    }

    public BattleObject? findObject(int guid) => guidToObjects_.GetValueOrDefault(guid);

    void updateObjects()
    {
        for (int i = 0; i < objects_.Count; i++)
        {
            var obj = objects_[i];
            if (!obj.isDestroyed)
            {
                obj.updateFrame();
                continue;
            }
            objects_.RemoveAt(i--);
            if (obj is BattleDynObj) guidToObjects_.Remove(obj.guid);
        }
    }

    void addNewObjects()
    {
        objects_.AddRange(objects_new_);
        objects_new_.Clear();
    }
}
