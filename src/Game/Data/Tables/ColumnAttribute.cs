namespace Qel.Data;

/// <summary>Names the column of a property that is called otherwise in its sheet, or differently in several.</summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Property)]
sealed class ColumnAttribute(params string[] names) : Attribute
{
    public string[] Names => names;
    /// <summary>Whether the column's cells may be empty, although they hold a number, a name or a place. Of a group of settings: whether they may be missing.</summary>
    public bool MayBeEmpty { get; init; }
    /// <summary>All other numbers are 0 or more.</summary>
    public bool MayBeNegative { get; init; }
}
