namespace Banners;

static class Discounts
{
    /// <summary>Chinese names the tenths that are left to pay, English the percentage that is saved.</summary>
    public static string Text(float factor) => StringUtil.ToLocal("ui_pay_discount",
        Localization.lang is Localization.Lang.Chinese ? StringUtil.RetainDecimal(factor * 10, 1) : StringUtil.RetainDecimal((1 - factor) * 100, 0));
}
