/// <summary>Where somebody stands who speaks. In units around the middle of the screen.</summary>
/// <param name="Feet">Of the figure.</param>
/// <param name="Aside">So far from him hang his words, which are above his head.</param>
/// <param name="Cost">What he hides all the same, and how far he is from where he belongs.</param>
internal readonly record struct StandingPlace(Vector2 Feet, float Aside, float Cost);
