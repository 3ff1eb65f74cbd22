namespace Banners;

static class Discounts
{
    /// <summary>Chinese names the tenths that are left to pay, English the percentage that is saved.</summary>
    public static string Text(float factor) => StringUtil.ToLocal("ui_pay_discount", StringUtil.RetainDecimal(factor * 10, 1), MathF.Round((1 - factor) * 100));
}
