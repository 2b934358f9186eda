/*
 * Lets code that doesn't know a value's type read, write and reset it as an object, while the
 * generic class stores it typed.
 */
namespace GameFramework;

/// <summary>A named value that the states of a state machine share.</summary>
[KnownOutside("For games whose states share values.")]
public abstract class Variable
{
    public abstract Type Type { get; }
    public abstract object? GetValue();
    public abstract void SetValue(object? value);
    public abstract void Reset();
}

[KnownOutside("For games whose states share values.")]
public class Variable<T> : Variable
{
    public T? Value { get; set; }
    public override Type Type => typeof(T);
    public override object? GetValue() => Value;
    /// <summary>
    /// Unboxing needs the exact type: a boxed int throws for a long.
    /// </summary>
    public override void SetValue(object? value) => Value = (T?)value;
    public override void Reset() => Value = default;
}
