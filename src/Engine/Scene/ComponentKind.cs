using System.Reflection;

namespace CrumbClub.Engine;

/// <summary>What the stage must know of a component's class: its order and which steps it takes part in.</summary>
internal sealed class ComponentKind
{
    private static readonly Dictionary<Type, ComponentKind> s_kinds = [];

    private ComponentKind(Type type)
    {
        Order = type.GetCustomAttribute<ExecutionOrderAttribute>(inherit: true)?.Order ?? 0;
        Updates = Overrides(type, "OnUpdate");
        Animates = Overrides(type, "OnAnimate");
        LateUpdates = Overrides(type, "OnLateUpdate");
    }

    public int Order { get; }

    public bool Updates { get; }

    public bool Animates { get; }

    public bool LateUpdates { get; }

    public static ComponentKind Of(Type type)
    {
        lock (s_kinds)
        {
            if (!s_kinds.TryGetValue(type, out var kind))
                s_kinds.Add(type, kind = new ComponentKind(type));
            return kind;
        }
    }

    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
