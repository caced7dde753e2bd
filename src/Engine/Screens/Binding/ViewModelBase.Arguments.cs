using System.Diagnostics.CodeAnalysis;

/// <summary>Taking apart what a model was initialized with.</summary>
public abstract partial class ViewModelBase
{
    // True when there are exactly as many models as asked for, each of its type; otherwise nothing is written.

    public static bool ValidateArguments<T1>(object?[]? models, [NotNullWhen(true)] ref T1? first)
    {
        if (models is not [T1 v1]) return false;
        first = v1;
        return true;
    }

    public static bool ValidateArguments<T1, T2>(object?[]? models, [NotNullWhen(true)] ref T1? first, [NotNullWhen(true)] ref T2? second)
    {
        if (models is not [T1 v1, T2 v2]) return false;
        (first, second) = (v1, v2);
        return true;
    }

    public static bool ValidateArguments<T1, T2, T3>(
        object?[]? models,
        [NotNullWhen(true)] ref T1? first, [NotNullWhen(true)] ref T2? second, [NotNullWhen(true)] ref T3? third)
    {
        if (models is not [T1 v1, T2 v2, T3 v3]) return false;
        (first, second, third) = (v1, v2, v3);
        return true;
    }

    public static bool ValidateArguments<T1, T2, T3, T4>(
        object?[]? models,
        [NotNullWhen(true)] ref T1? first, [NotNullWhen(true)] ref T2? second, [NotNullWhen(true)] ref T3? third, [NotNullWhen(true)] ref T4? fourth)
    {
        if (models is not [T1 v1, T2 v2, T3 v3, T4 v4]) return false;
        (first, second, third, fourth) = (v1, v2, v3, v4);
        return true;
    }

    public static bool ValidateArguments<T1, T2, T3, T4, T5>(
        object?[]? models,
        [NotNullWhen(true)] ref T1? first, [NotNullWhen(true)] ref T2? second, [NotNullWhen(true)] ref T3? third, [NotNullWhen(true)] ref T4? fourth,
        [NotNullWhen(true)] ref T5? fifth)
    {
        if (models is not [T1 v1, T2 v2, T3 v3, T4 v4, T5 v5]) return false;
        (first, second, third, fourth, fifth) = (v1, v2, v3, v4, v5);
        return true;
    }

    public static bool ValidateArguments<T1, T2, T3, T4, T5, T6>(
        object?[]? models,
        [NotNullWhen(true)] ref T1? first, [NotNullWhen(true)] ref T2? second, [NotNullWhen(true)] ref T3? third, [NotNullWhen(true)] ref T4? fourth,
        [NotNullWhen(true)] ref T5? fifth, [NotNullWhen(true)] ref T6? sixth)
    {
        if (models is not [T1 v1, T2 v2, T3 v3, T4 v4, T5 v5, T6 v6]) return false;
        (first, second, third, fourth, fifth, sixth) = (v1, v2, v3, v4, v5, v6);
        return true;
    }

    public static bool ValidateArguments<T1, T2, T3, T4, T5, T6, T7>(
        object?[]? models,
        [NotNullWhen(true)] ref T1? first, [NotNullWhen(true)] ref T2? second, [NotNullWhen(true)] ref T3? third, [NotNullWhen(true)] ref T4? fourth,
        [NotNullWhen(true)] ref T5? fifth, [NotNullWhen(true)] ref T6? sixth, [NotNullWhen(true)] ref T7? seventh)
    {
        if (models is not [T1 v1, T2 v2, T3 v3, T4 v4, T5 v5, T6 v6, T7 v7]) return false;
        (first, second, third, fourth, fifth, sixth, seventh) = (v1, v2, v3, v4, v5, v6, v7);
        return true;
    }

    public static bool ValidateArguments<T1, T2, T3, T4, T5, T6, T7, T8>(
        object?[]? models,
        [NotNullWhen(true)] ref T1? first, [NotNullWhen(true)] ref T2? second, [NotNullWhen(true)] ref T3? third, [NotNullWhen(true)] ref T4? fourth,
        [NotNullWhen(true)] ref T5? fifth, [NotNullWhen(true)] ref T6? sixth, [NotNullWhen(true)] ref T7? seventh, [NotNullWhen(true)] ref T8? eighth)
    {
        if (models is not [T1 v1, T2 v2, T3 v3, T4 v4, T5 v5, T6 v6, T7 v7, T8 v8]) return false;
        (first, second, third, fourth, fifth, sixth, seventh, eighth) = (v1, v2, v3, v4, v5, v6, v7, v8);
        return true;
    }
}
