/*
 * Polls the resource manager in LateUpdate and turns its state into a description, a bar and a
 * percentage. It keeps no progress of its own; in a state without a case, the last texts stay.
 */
using System.Globalization;

namespace Banners;

/// <summary>Shows what the check and the download of the resources are doing.</summary>
public sealed class UI_ResourcesUpdateProgress : UiComponent
{
    const float _factorNum = 1024;

    public Image ProgressImg = null!;
    public UIText Desc = null!, ProgressText = null!;

    protected override void LateUpdate()
    {
        var resources = ResourceMgr.Inst;
        // In kilobytes; the download text divides once more. A package of 5242880 bytes gives 5120
        // here, and at progress 0.5 the text reads "2.50 MB/5.00MB".
        float size = resources.ResourcesPackageSize / _factorNum;
        switch (resources.State)
        {
            case ResourceUpdateState.Check:
                Desc.TranslateText = "ui_resourcedownload_checking";
                ProgressImg.Fill = 1;
                break;
            case ResourceUpdateState.Download:
                Show("ui_resourcedownload_loading", $"{Text(resources.Progress * size / _factorNum)} MB/{Text(size / _factorNum)}MB", resources.Progress);
                break;
            case ResourceUpdateState.Decompression:
                // Both sizes are in kilobytes here, so the result is a fraction. The test avoids a
                // division by zero while the package size is 0.
                float share = size > 0 ? resources.DecompressionSize / _factorNum / size : 0;
                Show("ui_resourcedownload_done", Text(share * 100) + "%", share);
                break;
        }
    }

    void Show(string key, string amount, float share)
    {
        Desc.PlainText = Localization.findLocText(key) + amount;
        ProgressImg.Fill = share;
        // The cast cuts off decimals, so 0.999 shows 99% and 100% waits for a full share.
        ProgressText.PlainText = (int)(share * 100) + "%";
    }

    static string Text(float number) => number.ToString("0.00", CultureInfo.InvariantCulture);
}
