namespace Engine;

/// <summary>
/// A list of callbacks, called in the order of subscription. Callbacks may subscribe or leave while the list is
/// called; those of destroyed components are skipped; one that throws is logged and the others still run. The same
/// method of the same target is kept once.
/// </summary>
public abstract class SignalBase<TCall>
    where TCall : Delegate
{
    private TCall[] calls = [];

    public bool HasAny => calls.Length > 0 && Array.Exists(calls, IsValid);

    public int Count => calls.Length;

    public void Add(TCall call)
    {
        if (Array.IndexOf(calls, call) < 0)
            calls = [.. calls, call];
    }

    /// <summary>Replaces all callbacks by this one.</summary>
    public void Set(TCall? call) => calls = call == null ? [] : [call];

    public void Remove(TCall call) => calls = Array.FindAll(calls, known => !known.Equals(call));

    public void Clear() => calls = [];

    // the array is never changed in place, so a running call keeps walking the list it began with
    protected TCall[] Snapshot => calls;

    protected static bool IsValid(TCall call) => call.Target is not Component { Alive: false };

    protected static void Report(Exception error, TCall call) =>
        Log.Error(error, $"Callback {call.Method.DeclaringType?.Name}.{call.Method.Name}");
}

public sealed class Signal : SignalBase<Action>
{
    public void Call()
    {
        foreach (var call in Snapshot)
        {
            try
            {
                if (IsValid(call))
                    call();
            }
            catch (Exception error)
            {
                Report(error, call);
            }
        }
    }
}

public sealed class Signal<T> : SignalBase<Action<T>>
{
    public void Call(T value)
    {
        foreach (var call in Snapshot)
        {
            try
            {
                if (IsValid(call))
                    call(value);
            }
            catch (Exception error)
            {
                Report(error, call);
            }
        }
    }
}
