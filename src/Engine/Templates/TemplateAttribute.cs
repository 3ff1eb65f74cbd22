namespace Banners.Engine;

/// <summary>
/// A template sets public fields and properties, and those others that carry this mark; a copy of the component takes
/// over exactly their values. Copying never runs a property's code: it takes what '{ get; set; }' and 'field' store, so
/// a property that keeps its value in a field of its own needs the mark on that field.
/// On a class: its objects are small records that belong to the component which holds them, so each copy gets its own.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class TemplateAttribute : Attribute;
