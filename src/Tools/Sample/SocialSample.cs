using Banners.Engine;
using Banners.Server;
using SkiaSharp;

namespace Banners.Tools;

static class SocialSample
{
    /// <summary>He owns the first mount, is on foot, and has the fragments for the second.</summary>
    [SampleSetup]
    static void Mounts(Player player)
    {
        var mounts = player.Server.Tables.g_mount_k.Values.OrderBy(m => m.sort).ToList();
        player.State.mounts = [new() { id = mounts[0].id }];
        player.State.riding = new() { level = 6, exp = 220 };
        player.ReceiveItem(mounts[1].piece_item_id, mounts[1].piece_item_cnt);
    }

    /// <summary>The elephant is the last and largest mount.</summary>
    public static void RideElephant(Player player) => player.State.mounts = [new() { id = player.Server.Tables.g_mount_k.Keys.Last(), is_ride = 1 }];

    [SampleSetup]
    static void Titles(Player player)
    {
        foreach (var title in player.Server.Tables.g_title_k.Values.DistinctBy(t => t.id).Take(3))
            player.State.titles.Put(new() { id = title.id, index = title.index, status = cs_title_status.player_off }, t => t.id == title.id);
    }

    /// <summary>Gives the device a folder of pictures, "photo1.png" and so on, in place of the user's own.</summary>
    public static void FillGallery(Playtest game)
    {
        string folder = Directory.CreateDirectory(Path.Combine(game.World.Storage.Files, "Pictures")).FullName;
        ((DesktopPlatform)game.World.Client.Find<IPlatform>()!).PicturesFolder = folder;
        for (int i = 1; i <= 8; i++)
        {
            using var photo = new SKBitmap(240, 160);
            using var canvas = new SKCanvas(photo);
            using var paint = new SKPaint { Color = SKColor.FromHsl(i * 45 % 360, 55, 40), IsAntialias = true };
            canvas.Clear(SKColor.FromHsl((i * 45 + 20) % 360, 50, 80));
            canvas.DrawCircle(120, 60, 30, paint);
            canvas.DrawCircle(120, 165, 68, paint);
            using var file = File.Create(Path.Combine(folder, $"photo{i}.png"));
            photo.Encode(file, SKEncodedImageFormat.Png, 100);
        }
    }
}
