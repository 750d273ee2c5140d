using System.Runtime.CompilerServices;
using Importer.Sheets;

namespace Importer.Rules;

/// <summary>Where a row or the settings of a configuration stand.</summary>
/// <param name="find">Gives the cell of a property.</param>
sealed class Place(string key, Func<string, Cell> find, Problems problems)
{
    public string Key => key;

    public bool IsEmpty<T>(T value, [CallerArgumentExpression(nameof(value))] string property = "") => find(property[(property.IndexOf('.') + 1)..]).Text == "";

    public string TextOf(string property) => find(property).Text;

    /// <summary>Complains about a cell unless it is right.</summary>
    /// <param name="value">The property that stands there, as "row.UpgradePrice". The row alone means its key.</param>
    /// <param name="right">What would be right: "It should be ...".</param>
    public void Expect<T>(T value, bool isRight, string right, [CallerArgumentExpression(nameof(value))] string property = "")
    {
        if (isRight) return;
        var cell = find(property[(property.IndexOf('.') + 1)..]);
        problems.Add(cell, $"'{cell.Text}' should be {right}.");
    }
}
