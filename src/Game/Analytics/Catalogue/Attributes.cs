namespace Qel.Analytics;

/// <summary>Says as what a report is sent, and with what if not with all its arguments; see <see cref="Reports"/>.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
abstract class SentAttribute(string name, string? facts) : Attribute
{
    public string Name => name;
    public string? Facts => facts;
}

/// <summary>Sent to <see cref="AppsflyerManager"/>.</summary>
sealed class AppsflyerAttribute(string name, string? facts = null) : SentAttribute(name, facts);

/// <summary>Sent to <see cref="FirebaseManager"/>.</summary>
sealed class FirebaseAttribute(string name, string? facts = null) : SentAttribute(name, facts);

/// <summary>Which arguments usually go out under which names.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class UsualNamesAttribute(string table) : Attribute
{
    public string Table => table;
}

/// <summary>Which arguments the short forms of reports leave out, and what they put in their place.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class FillsInAttribute(string table) : Attribute
{
    public string Table => table;
}
