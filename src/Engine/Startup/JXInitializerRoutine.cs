using System.Collections;

/// <summary>
/// A step of the start-up. The same method of the same object is the same step; its class is what others name when they
/// depend on it.
/// </summary>
public delegate IEnumerator JXInitializerRoutine();
