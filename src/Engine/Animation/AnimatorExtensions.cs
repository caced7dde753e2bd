public static class AnimatorExtensions
{
    public static bool ParameterExists(this Animator? animator, string? name) =>
        !string.IsNullOrEmpty(name) && animator.Exists() && animator.HasParameter(name);
}
