namespace Orvane.Core.Util;

/// <summary>One value of two possible kinds.</summary>
public sealed class Either<TLeft, TRight>
{
    private readonly bool _isLeft;
    private readonly TLeft _left;
    private readonly TRight _right;

    private Either(bool isLeft, TLeft left, TRight right)
    {
        _isLeft = isLeft;
        _left = left;
        _right = right;
    }

    public static Either<TLeft, TRight> Left(TLeft value) => new(true, value, default!);
    public static Either<TLeft, TRight> Right(TRight value) => new(false, default!, value);

    public T Match<T>(Func<TLeft, T> onLeft, Func<TRight, T> onRight) => _isLeft ? onLeft(_left) : onRight(_right);

    public void Match(Action<TLeft> onLeft, Action<TRight> onRight)
    {
        if (_isLeft) onLeft(_left);
        else onRight(_right);
    }
}
