namespace Banners.Engine;

/// <summary>
/// Templates set public fields and properties, and other members with this attribute; a clone copies exactly those values.
/// Cloning never runs a property's code: it copies what '{ get; set; }' and 'field' store, so a property with an explicit backing field needs the attribute on
/// that field.
/// On a class: its instances are small records owned by a component, so each clone gets its own.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class TemplateAttribute : Attribute;
