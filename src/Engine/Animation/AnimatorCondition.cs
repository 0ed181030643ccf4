namespace CrumbClub.Engine;

/// <summary>What must hold for an animator to change its state. A trigger is used up by the change.</summary>
public readonly record struct AnimatorCondition(string Parameter, AnimatorTest Test, float Value = 0)
{
    public static AnimatorCondition Trigger(string name) => new(name, AnimatorTest.Trigger);

    public static AnimatorCondition IsTrue(string name) => new(name, AnimatorTest.Above);

    public static AnimatorCondition IsFalse(string name) => new(name, AnimatorTest.Equal);

    public static AnimatorCondition Equal(string name, float value) => new(name, AnimatorTest.Equal, value);

    public static AnimatorCondition Above(string name, float value) => new(name, AnimatorTest.Above, value);

    public static AnimatorCondition Below(string name, float value) => new(name, AnimatorTest.Below, value);

    internal bool Holds(float value) => Test switch
    {
        AnimatorTest.Below => value < Value,
        AnimatorTest.Equal => value == Value,
        _ => value > Value
    };
}
