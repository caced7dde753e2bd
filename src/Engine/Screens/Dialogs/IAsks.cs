/// <summary>
/// A dialog that asks something. Its buttons answer with a value of that type (<c>.Answers(true)</c>), its code with <c>this.Answer(...)</c>; Escape and the
/// sheet's corner leave the question open, which is the type's default value.
/// </summary>
public interface IAsks<TAnswer>;
