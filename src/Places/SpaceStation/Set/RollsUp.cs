using Bravonauts.Darkness;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The wall with the window makes room as long as the child plays out there.</summary>
internal sealed class RollsUp : Component
{
    private const float Height = 12;
    private const float Seconds = 1.3f;

    public AsteroidStateController? game;

    /// <summary>They hang from the ceiling above it, and go along.</summary>
    public IReadOnlyList<SceneObject> lamps = [];

    protected override void OnStart()
    {
        foreach (SceneObject lamp in lamps)
        {
            lamp.Transform.SetParent(Transform);
        }

        game!.IsPuzzleActive.Skip(1).Subscribe(Roll).AddTo(this);
    }

    private void Roll(bool isPlaying)
    {
        Transform.KillTweens();
        Transform.MoveTo(Transform.Position with { Y = isPlaying ? Height : 0 }, Seconds).Ease(isPlaying ? Ease.InOutSine : Ease.OutBounce);
        Transform.PlaySound("sfx_babs_wall");
    }
}

/// <summary>Nobody plays out there in the dark.</summary>
internal sealed class DayForGames : Component
{
    private const float FadeSpeed = 2;

    public AsteroidStateController? game;

    [Inject]
    private readonly DarknessController night = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    protected override void OnStart() =>
        game!.IsPuzzleActive.Where(isPlaying => isPlaying && sceneEvents.IsOn(night.isDarkActiveSceneEvent))
            .Subscribe(_ => night.Lighten(FadeSpeed)).AddTo(this);
}
