namespace Banners.Engine;

/// <summary>What a label's text looks like where its markup says nothing else.</summary>
readonly record struct TextFormat(string Font, float Size, bool IsBold, bool IsItalic, float LineSpacing, bool Wraps, bool IsRich);
