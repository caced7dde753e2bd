using System.Globalization;
using MarzelMatch.Data;

/// <summary>
/// The functions that the expressions in the game's data can call: mathematics here, the game's own questions beside it. Features register
/// what they answer about themselves. Mathematics takes numbers with a point only, and fails on others, so that a wrong entry is found.
/// </summary>
public sealed partial class GameExpression : Component
{
    private const float AlmostDone = 99.9f;
    private const float Tolerance = .001f;

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        Register("min", static a => MathF.Min((float)a[0]!, (float)a[1]!), "a", "b");
        Register("max", static a => MathF.Max((float)a[0]!, (float)a[1]!), "a", "b");
        Register("abs", static a => MathF.Abs((float)a[0]!), "input");
        Register("floor", static a => MathF.Floor((float)a[0]!), "input");
        Register("ceil", static a => MathF.Ceiling((float)a[0]!), "input");
        Register("pow", static a => MathF.Pow((float)a[0]!, (float)a[1]!), "f", "p");
        Register("exp", static a => MathF.Exp((float)a[0]!), "power");
        Register("log", static a => MathF.Log((float)a[0]!, (float)a[1]!), "f", "p");
        Register("log10", static a => MathF.Log10((float)a[0]!), "f");
        Register("round", static a => (float)Math.Round((float)a[0]!, (int)(float)a[1]!), "value", "digits");
        Register("roundup", static a => RoundUp((float)a[0]!, (int)(float)a[1]!), "number", "digits");
        ProtoExpression.RegisterFunction("if", "test, resultIfTrue, resultIfFalse", static (_, a) =>
        {
            ProtoExpression.CheckArgCount("If", a, "test", "resultIfTrue", "resultIfFalse");
            return ExpressionValue.ToFlag(a[0]) ? a[1] : a[2];
        });
        Register("progressFromBool", static a => (bool)a[0]! ? 100f : 0f, "boolean");
        Register("progressFromFloat", static a => ProgressFrom(ExpressionValue.ToSingle(a[0]), ExpressionValue.ToSingle(a[1])), "float", "target");
        RegisterPlayer();
        RegisterSettings();
        RegisterMachine();
    }

    protected override void OnFirstRun()
    {
        ProtoExpressionInit();
        Destroy();
    }

    /// <summary>Halves go up, whatever the sign.</summary>
    private static float RoundUp(float number, int digits)
    {
        var scale = Math.Pow(10, digits);
        var scaled = number * scale;
        return (float)(Math.Abs(Math.Floor(scaled + .5)) * Math.Sign(scaled) / scale);
    }

    /// <summary>In percent; 100 only when the target is reached.</summary>
    private static float ProgressFrom(float value, float target) => value + Tolerance > target ? 100 : Math.Clamp(value / target * 100, 0, AlmostDone);

    private static void Register(string name, Func<object?[], object?> function, params string[] arguments) => ProtoExpression.RegisterFunction(
        name, arguments.Length == 0 ? null : string.Join(',', arguments.Select(static argument => $"'{argument}'")), (_, given) =>
        {
            ProtoExpression.CheckArgCount(name, given, arguments);
            return function(given);
        });

    /// <summary>It doesn't care for arguments. As long as the answer is the same, it is the same object: lessons that wait ask in every frame.</summary>
    private static void RegisterAnswer<T>(string name, Func<T> answer) where T : struct, IEquatable<T>
    {
        object last = default(T);
        ProtoExpression.RegisterFunction(name, null, (_, _) => answer() is var now && now.Equals((T)last) ? last : last = now);
    }

    private static int NumberOf(string? level) => int.TryParse(level, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
