using Bravonauts.Darkness;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>It is dark in a cave while the hero is there. While he helps somebody outside, weeds grow across their mouths.</summary>
internal sealed class Caves : Component
{
    private const float FadeSpeed = 1.4f;

    [Required] public MonoActor? hero;
    [Required] public DarknessController? night;
    public List<Bounds> caveAreas = [];
    public List<WeedCurtain> caveBlocker = [];

    private readonly SerialDisposable closing = new();

    public bool HasHero => IsInside(hero!.Place());

    public bool IsInside(Vector3 place) => caveAreas.Exists(area => area.Contains(place));

    /// <summary>As soon as he has left them.</summary>
    public void Close() => closing.Disposable = Every.Seconds(1).Where(_ => !HasHero).Take(1)
        .Subscribe(_ => caveBlocker.ForEach(static weeds => weeds.Grow()));

    public void Open()
    {
        closing.Disposable = Disposable.Empty;
        caveBlocker.ForEach(static weeds => weeds.DrawBack());
    }

    protected override void OnStart()
    {
        closing.AddTo(this);
        Every.Seconds(0.25f).Select(_ => HasHero).StartWith(false).DistinctUntilChanged().Skip(1).Subscribe(isInside =>
        {
            if (isInside)
            {
                night!.Darken(FadeSpeed);
            }
            else
            {
                night!.Lighten(FadeSpeed);
            }
        }).AddTo(this);
    }
}
