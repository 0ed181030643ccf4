using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace CrumbClub.Engine;

/// <summary>
/// Copies a template with everything below it. Fields keep their values; references to parts of the template,
/// also those in lists, event handlers and lambdas, lead to the copy's own parts. Everything else is shared.
/// </summary>
internal sealed class Cloner
{
    private static readonly Dictionary<Type, FieldInfo[]> s_fields = [];
    private static readonly MethodInfo s_memberwise =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    private readonly Dictionary<object, object> m_copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<Component> m_components = [];

    public static SceneObject Copy(SceneObject template)
    {
        var cloner = new Cloner();
        var copy = cloner.CopyTree(template);
        foreach (var component in cloner.m_components)
            cloner.Repoint(component);
        foreach (var component in cloner.m_components)
            component.OnCloned();
        return copy;
    }

    private SceneObject CopyTree(SceneObject original)
    {
        var copy = original.CopyAlone();
        m_copies.Add(original, copy);
        m_copies.Add(original.Transform, copy.Transform);
        foreach (var component in original.Components)
        {
            if (component.IsDestroyed)
                continue;
            var twin = component.CopyFor(copy);
            copy.Adopt(twin);
            m_copies.Add(component, twin);
            m_components.Add(twin);
        }
        foreach (var child in original.Children)
            copy.Adopt(CopyTree(child));
        return copy;
    }

    private void Repoint(object holder)
    {
        foreach (var field in FieldsOf(holder.GetType()))
        {
            var value = field.GetValue(holder);
            if (value is null)
                continue;
            var own = Own(value);
            // A structure was boxed to look at it, so the field doesn't know of its changes yet.
            if (!ReferenceEquals(own, value) || value is ValueType)
                field.SetValue(holder, own);
        }
    }

    /// <summary>What the copy must hold where the original holds this value.</summary>
    private object Own(object value)
    {
        if (m_copies.TryGetValue(value, out var copy))
            return copy;
        var type = value.GetType();
        switch (value)
        {
            case EngineObject or Transform or string or Type or Stage:
                return value;
            case Delegate handler:
                return Own(handler);
            case Array array:
                return Remember(value, OwnItems((Array)array.Clone(), type));
            // Sets are no ICollection; nested types, such as a dictionary's keys, only show what others hold.
            case IEnumerable when type is { IsGenericType: true, IsNested: false, Namespace: "System.Collections.Generic" }:
                return Remember(value, OwnCollection(value, type));
        }

        if (type.IsValueType)
        {
            // A boxed structure is a copy already; only what it refers to may need another target.
            Repoint(value);
            return value;
        }
        var isClosure = type.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false) && value is not IEnumerator;
        if (!isClosure && !type.IsDefined(typeof(CopiedWithOwnerAttribute), inherit: true))
            return value;
        if (FieldsOf(type).Length == 0 && isClosure)
            return value;
        var twin = Remember(value, s_memberwise.Invoke(value, null)!);
        Repoint(twin);
        return twin;
    }

    private Delegate Own(Delegate handler)
    {
        var calls = handler.GetInvocationList();
        var changed = false;
        for (var i = 0; i < calls.Length; i++)
        {
            if (calls[i].Target is not { } target)
                continue;
            var own = Own(target);
            if (ReferenceEquals(own, target))
                continue;
            calls[i] = Delegate.CreateDelegate(calls[i].GetType(), own, calls[i].Method);
            changed = true;
        }
        return changed ? Delegate.Combine(calls)! : handler;
    }

    private Array OwnItems(Array items, Type type)
    {
        if (type.GetElementType()!.IsPrimitive || items.Rank > 1)
            return items;
        for (var i = 0; i < items.Length; i++)
        {
            if (items.GetValue(i) is { } item)
                items.SetValue(Own(item), i);
        }
        return items;
    }

    private object OwnCollection(object original, Type type)
    {
        var copy = Activator.CreateInstance(type)!;
        switch (copy)
        {
            case IList list:
                foreach (var item in (IList)original)
                    list.Add(item is null ? null : Own(item));
                return copy;
            case IDictionary dictionary:
                foreach (DictionaryEntry entry in (IDictionary)original)
                    dictionary.Add(Own(entry.Key), entry.Value is null ? null : Own(entry.Value));
                return copy;
            default:
                // Sets, queues and stacks are working memory; a copy starts with empty ones.
                return copy;
        }
    }

    private object Remember(object original, object copy)
    {
        m_copies[original] = copy;
        return copy;
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        lock (s_fields)
        {
            if (!s_fields.TryGetValue(type, out var fields))
                s_fields.Add(type, fields = [.. AllFields(type).Where(field => MayRefer(field.FieldType))]);
            return fields;
        }
    }

    private static IEnumerable<FieldInfo> AllFields(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
            | BindingFlags.DeclaredOnly;
        for (var level = type; level is not null && level != typeof(Component); level = level.BaseType)
        {
            foreach (var field in level.GetFields(Own))
                yield return field;
        }
    }

    private static bool MayRefer(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string) || type == typeof(decimal))
            return false;
        return !type.IsValueType || AllFields(type).Any(field => field.FieldType != type && MayRefer(field.FieldType));
    }
}
