using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A star that falls when it is touched. After a while there is another one in its place.</summary>
internal sealed class InteractiveStar : SkyToy
{
    private const float SecondsToRest = 10;

    [Required] public SceneObject? onTapShootingStarPrefab;

    /// <summary>They fall together: space repeats, and this one with it.</summary>
    public List<InteractiveStar> SiblingStars = [];

    /// <summary>It is hidden while the star is away.</summary>
    [Required] public SceneObject? look;
    [Required] public Collider? touch;

    protected override void Play()
    {
        onTapShootingStarPrefab!.Spawn(Transform.Position, Quaternion.Identity).Get<OnTapShootingStar>()!.Shoot();
        SiblingStars.ForEach(static star => star.StartRoutine(star.Rest()));
    }

    protected override void OnEnable() => Show(true);

    private void Show(bool isThere)
    {
        look!.SetActive(isThere);
        touch!.Enabled = isThere;
    }

    private IEnumerator Rest()
    {
        Show(false);
        yield return Wait.Seconds(SecondsToRest);
        Show(true);
        for (float elapsed = 0; elapsed < 1; elapsed += Time.Delta)
        {
            look!.Transform.LocalScale = new Vector3(quillory.Easing.Back.Out(elapsed));
            yield return null;
        }

        look!.Transform.LocalScale = Vector3.One;
    }
}
