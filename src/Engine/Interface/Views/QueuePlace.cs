namespace Engine.Interface;

/// <summary>Where a view stands among those that wait: before or behind the usual ones.</summary>
public enum QueuePlace { First, Usual, Last }
