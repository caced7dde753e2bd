namespace Stage;

public enum AnimatorCulling
{
    AlwaysAnimate,

    /// <summary>Its states go on, but nothing moves.</summary>
    CullUpdateTransforms,

    /// <summary>It waits until it is seen again.</summary>
    CullCompletely,
}
