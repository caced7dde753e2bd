using System.Collections;

/// <summary>Reads and writes in steps, one a frame, so that none is held up.</summary>
public interface IJXLocalBlobStorageCoroutine : IJXLocalBlobStorage
{
    IEnumerator ReadContentsFromLocalStorageCoroutine(bool decompress);
    IEnumerator WriteContentsToLocalStorageCoroutine();
}
