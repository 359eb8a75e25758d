using System.Collections;

namespace Bravonauts.App;

/// <summary>For trying out remote settings: whoever changes the local copy sees it at once in the running app.</summary>
public sealed class S3RemoteConfigEditor : S3RemoteConfig
{
    private const float SecondsBetweenLooks = 2;

    protected override void OnStart()
    {
        base.OnStart();
        StartRoutine(Watch());
    }

    private IEnumerator Watch()
    {
        yield return Wait.Until(() => IsReady);
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenLooks);
            if (File.GetLastWriteTimeUtc(LocalCopy) > KnownCopy)
            {
                Log.Error("Local remote config file changed, reloading...");
                ReadLocalCopy();
            }
        }
    }
}
