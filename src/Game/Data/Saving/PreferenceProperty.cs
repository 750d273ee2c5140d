namespace Qel.Data;

/// <summary>
/// A value with parts. It is read when it is first asked for; from then on the object itself is the state, and its text is made only when
/// the file is written.
/// </summary>
sealed class PreferenceProperty<T>(Func<T?> read, Action keep) where T : class, new()
{
    T? value;

    public Subject<T> OnValueChanged { get; } = new();

    public bool IsRead => value != null;

    public T Value
    {
        get => value ??= read() ?? new();
        set
        {
            this.value = value;
            Save();
        }
    }

    /// <summary>To be called after a change to a part.</summary>
    public void Save()
    {
        var present = Value; // read before the text in the file gives way
        keep();
        OnValueChanged.OnNext(present);
    }

    public void Forget() => value = null;
}
