using R3;

namespace Bravonauts.App;

/// <summary>Lifts the console over what the scene has put before it, once all of that is there.</summary>
public sealed class ForceConsoleToFront : Component
{
    private const float SecondsToWait = 10;
    private const int OverAll = 200;

    protected override void OnStart() => After.Seconds(SecondsToWait).Subscribe(_ => Lift()).AddTo(this);

    private static void Lift()
    {
        if (ConsoleView.Instance?.Get<Canvas>() is { } canvas)
        {
            canvas.sortingOrder = OverAll;
            Log.Info($"{canvas.SceneObject}");
        }
    }
}
