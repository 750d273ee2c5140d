namespace Qel.Data;

/// <summary>
/// Marks a class whose constants are a feature's own words, such as the kind of its goal: <c>const QuestKey RingXTimes = (QuestKey)1000</c>.
/// Sheets may use them. Their numbers stand in saved files, so they never change, and no two features have the same.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class WordsAttribute : Attribute;
