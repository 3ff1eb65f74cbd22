/*
 * Draws samples of text in Chinese and English: bold, two sizes, tags within a line, outline,
 * shadow and wrapped paragraphs. Each goes through Add, which sets common values and then lets the
 * caller change them. Positions count from the bottom left, so a larger y is higher up.
 */
using Banners.Engine;

namespace Banners.Tools;

sealed class TextsShot : IShot
{
    public string Name => "texts";

    public void Build(SceneObject root, bool isEnglish)
    {
        new SceneObject("paper", root).Add<Image>().Color = Color.Hex("#F1E4C8");
        // The paper is child 0 only if the root was empty before; with an earlier child, that one
        // would be stretched.
        root.Children[0].Rect!.Stretch();
        Add("赵云 Zhao Yun 1,284 — 常山之龙 · 骑兵", 20, 590, 40, t => t.IsBold = true);
        Add("今晚八点联盟首领，速来集结。Tonight at eight: the alliance's boss.", 20, 550, 18, _ => { });
        Add("今晚八点联盟首领，速来集结。Tonight at eight: the alliance's boss.", 20, 525, 14, _ => { });
        // Blue stands inside green here, so the picture shows whether green returns after the
        // inner tag ends.
        Add("<color=#A5342B>红</color><size=30>大</size><b>粗</b><i>斜 italic</i> <color=green>green <color=blue>blue</color> green</color>",
            20, 480, 20, _ => { });
        Add("描边 Outline 出征", 20, 430, 28, t => { t.Color = Color.White; t.Object.Add<Outline>().Distance = new(2, 2); });
        Add("投影 Shadow 出征", 320, 430, 28, t => { t.Color = Color.Hex("#A5342B"); var s = t.Object.Add<Shadow>(); s.Distance = new(2, -3); s.Softness = 2; });
        Add("臣亮言：先帝创业未半，而中道崩殂。今天下三分，益州疲弊，此诚危急存亡之秋也。然侍卫之臣，不懈于内；忠志之士，忘身于外者，盖追先帝之殊遇，欲报之于陛下也。", 20, 200, 18, t =>
        {
            t.Wrap = true;
            t.Rect.Size = new(300, 200);
            t.Align = Align.TopLeft;
        });
        Add("The empire, long divided, must unite; long united, must divide. Thus it has ever been — (said the storyteller).", 360, 200, 18, t =>
        {
            t.Wrap = true;
            t.Rect.Size = new(300, 200);
            t.Align = Align.Top;
        });

        void Add(string text, float x, float y, float size, Action<Text> more)
        {
            var t = new SceneObject(text, root).Add<Text>();
            t.Rect.Place(Align.BottomLeft, x, y, 800, 40);
            t.Value = text;
            t.FontSize = size;
            t.Color = Color.Hex("#2B211A");
            t.Align = Align.Left;
            // Runs last so that it can override what is set above: the wrapped samples replace 800
            // by 40 with 300 by 200, and Align.Left with their own.
            more(t);
        }
    }
}
