/*
 * Checks that Everything.Forget returns static fields to what they were before a game. The
 * constructor loads the game's assemblies anew in their own context. The test then takes the
 * fields one by one: it describes the field, spoils it, invokes Forget and compares the
 * descriptions. Objects made for spoiling are remembered in _strangers, so that Describe can tell
 * them from proper ones.
 */
using System.Collections;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;
using Game.App;
using Game.Config;

namespace Game.Tests.App;

/// <summary>Works on a second copy of the game's own code, whose static fields no other test has touched.</summary>
public sealed class ForgettingTests
{
    /// <summary>Each start sets all of these anew.</summary>
    private static readonly Type[] SetAtStart =
        [typeof(CapsConfig), typeof(CustomConfig), typeof(GameEnviroment), typeof(ServerFlag), typeof(ConfigFiles), typeof(DB), typeof(GameClock)];

    /// <summary>
    /// The types of the copy. They aren't equal to their namesakes in the test's code, so they are
    /// compared by full name.
    /// </summary>
    private readonly Type[] _types;
    /// <summary>
    /// Compared by reference, because an object made without its constructor may not bear a call to
    /// its own Equals.
    /// </summary>
    private readonly HashSet<object> _strangers = new(ReferenceEqualityComparer.Instance);

    public ForgettingTests()
    {
        // A context of its own gives the loaded types separate static fields, so spoiling them
        // doesn't disturb the game that other tests run.
        var untouched = new AssemblyLoadContext("untouched");
        _types = [.. new[] { typeof(LocalUser), typeof(Everything) }.SelectMany(type => untouched.LoadFromAssemblyPath(type.Assembly.Location).GetTypes())];
    }

    /// <summary>What fails here belongs into a manager's instance, or into its feature's <see cref="Feature.Forget"/>.</summary>
    [Fact]
    public void NoStaticFieldOutlivesAGame()
    {
        // Must be the copy's method: a direct call to Everything.Forget would clear the test's own
        // code and leave the spoiled fields as they are.
        MethodInfo forget = _types.First(type => type.FullName == typeof(Everything).FullName).GetMethod(nameof(Everything.Forget))!;
        var kept = new List<string>();
        foreach (FieldInfo field in StaticFields())
        {
            // A text is kept rather than the value, because a spoiled collection is the same
            // object before and after.
            string before = Describe(field.GetValue(null));
            Spoil(field);
            forget.Invoke(null, null);
            if (Describe(field.GetValue(null)) != before)
            {
                kept.Add($"{field.DeclaringType!.Name}.{field.Name}");
            }
        }

        Assert.True(kept.Count == 0, $"The next game would find: {string.Join(", ", kept)}");
    }

    /// <summary>
    /// Open generic types have no readable fields until their arguments are known, and constants
    /// can't change.
    /// </summary>
    private IEnumerable<FieldInfo> StaticFields() => _types
        .Where(type => !type.IsGenericType && !type.FullName!.Contains('<') && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
        .Where(type => type.Name != nameof(Only) && !SetAtStart.Any(other => other.FullName == type.FullName))
        .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(field => !field.IsLiteral);

    /// <summary>Of an object it is only told whether it is a proper one.</summary>
    private string Describe(object? value) => value switch
    {
        null => "none",
        string or ValueType => $"{value}",
        _ when _strangers.Contains(value) => "a stranger",
        IEnumerable items => $"{items.Cast<object>().Count()} items",
        _ => "an object",
    };

    /// <summary>A field that can't be set is state only if it is a collection that begins empty; the others are tables.</summary>
    private void Spoil(FieldInfo field)
    {
        object? value = field.GetValue(null);
        if (!field.IsInitOnly)
        {
            field.SetValue(null, Other(field.FieldType, value));
        }
        else if (value is IEnumerable items and not (string or Array) && !items.Cast<object>().Any()
            && value.GetType().GetMethods().FirstOrDefault(method => method.Name is "Add" or "Enqueue" or "Push") is { } add)
        {
            // Makes up an argument for each parameter, so a dictionary gets key and value. The
            // description goes from "0 items" to "1 items" unless Forget empties it again.
            add.Invoke(value, [.. add.GetParameters().Select(parameter => Other(parameter.ParameterType, null))]);
        }
    }

    /// <summary>
    /// Makes a value that should describe itself differently from the present one: false or null
    /// becomes true, a number becomes 77, an object becomes a stranger.
    /// </summary>
    private object Other(Type type, object? value)
    {
        // A boxed int? is just an int, so the bare type will do for the field.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // The order counts: bool is primitive too, and 77 converts to true, which would change
        // nothing in a field that is already true. The last two cases run no constructor, so its
        // parameters don't matter.
        object other = type switch
        {
            _ when type == typeof(bool) => value is not true,
            _ when type == typeof(string) => "spoiled",
            _ when type == typeof(TimeSpan) => TimeSpan.MaxValue,
            _ when type == typeof(DateTime) => DateTime.UnixEpoch,
            { IsEnum: true } => Enum.ToObject(type, 77),
            { IsPrimitive: true } => Convert.ChangeType(77, type),
            { IsArray: true } => Array.CreateInstanceFromArrayType(type, new int[type.GetArrayRank()]),
            _ when type.IsSubclassOf(typeof(Delegate)) => DoingNothing(type),
            { IsAbstract: true } => RuntimeHelpers.GetUninitializedObject(KindOf(type)),
            _ => RuntimeHelpers.GetUninitializedObject(type),
        };
        // Values and strings land here too, but Describe shows them by content before it asks for
        // strangers. An empty array is recognised here, not by its count.
        _strangers.Add(other);
        return other;
    }

    /// <summary>
    /// Compiles a lambda of exactly this delegate type that ignores its parameters and returns the
    /// default, or nothing for void.
    /// </summary>
    private static Delegate DoingNothing(Type type)
    {
        MethodInfo call = type.GetMethod(nameof(Action.Invoke))!;
        return Expression.Lambda(type, Expression.Default(call.ReturnType), call.GetParameters().Select(parameter => Expression.Parameter(parameter.ParameterType))).Compile();
    }

    /// <summary>
    /// Finds a concrete type for one that can't be created: IEnumerable&lt;int&gt; gets
    /// List&lt;int&gt;, a two-argument interface such as IDictionary gets Dictionary, others the
    /// first fitting type of the copy or of their own assembly. If none fits, First throws.
    /// </summary>
    private Type KindOf(Type type) => type.GenericTypeArguments switch
    {
        [Type item] when type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)) => typeof(List<>).MakeGenericType(item),
        [Type key, Type item] when type.IsInterface => typeof(Dictionary<,>).MakeGenericType(key, item),
        _ => _types.Concat(type.Assembly.GetTypes()).First(kind => !kind.IsAbstract && kind.IsAssignableTo(type)),
    };
}
