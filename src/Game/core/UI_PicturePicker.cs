namespace Banners;

/// <summary>The desktop replacement for a phone's gallery: a folder's images, cropped as portraits.</summary>
public sealed class UI_PicturePicker : UI_HalfScreenWindow
{
    /// <param name="picked">Gets the cropped PNG. It isn't called when the player closes the window instead.</param>
    public sealed class Data(string folder, Action<byte[]> picked) : OpenData
    {
        public readonly string Folder = folder;
        public readonly Action<byte[]> Picked = picked;
    }

    public RecycleScroller Scroller = null!;
    public SceneObject Cell = null!, NoPictures = null!;
    public UIText Folder = null!;

    /// <summary>By file; null for one that can't be read.</summary>
    readonly Dictionary<string, (byte[] Png, Sprite Sprite)?> cropped_ = [];

    List<string> files_ = [];
    Data data_ = null!;

    void OnOpen(Data data)
    {
        data_ = data;
        Folder.PlainText = RichText.Escape(data.Folder);
        Scroller.Initialize(Fill, Cell);
        Run(Load());
    }

    /// <summary>Crops only the images that come into view, one at a time on a background thread.</summary>
    IEnumerator<Wait> Load()
    {
        List<string> found = [];
        yield return Wait.For(Client.Current.RunInBackground(() => found = PortraitFiles.List(data_.Folder)));
        files_ = found;
        NoPictures.IsActive = files_.Count == 0;
        Scroller.Reload(files_.Count);
        for (; ; )
        {
            yield return Wait.Frame;
            if (Scroller.Cells.Find(c => IsListed(c) && !cropped_.ContainsKey(files_[c.Index])) is not { } waiting) continue;
            string file = files_[waiting.Index];
            byte[]? png = null;
            yield return Wait.For(Client.Current.RunInBackground(() => png = PortraitFiles.Crop(file)));
            cropped_[file] = png is not null && UI_PlayerIcon.Decode(file, png) is { } texture ? (png, Sprite.Of(texture)) : null;
            foreach (var cell in Scroller.Cells.Where(IsListed)) Fill(cell.CellObject, cell.Index);
        }
    }

    bool IsListed(ScrollerCell cell) => cell.CellObject.IsActive && (uint)cell.Index < files_.Count;

    void Fill(SceneObject cell, int index)
    {
        string file = files_[index];
        var picture = cell.Child("Picture")!.Get<Image>()!;
        picture.Sprite = cropped_.GetValueOrDefault(file)?.Sprite;
        picture.IsEnabled = picture.Sprite is not null;
        cell.Name = Path.GetFileName(file);
        var click = cell.Get<Button>()!.Click;
        click.Clear();
        click.Add(() => Pick(file));
    }

    void Pick(string file)
    {
        if (!cropped_.TryGetValue(file, out var cropped)) return;
        if (cropped is not { } portrait)
        {
            UIDlgMgr.showMessage("TakePhoto_PickFailed");
            return;
        }
        close();
        data_.Picked(portrait.Png);
    }
}
