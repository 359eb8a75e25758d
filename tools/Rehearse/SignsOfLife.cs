namespace Rehearsals;

/// <summary>
/// Whether anything happens to a toy or because of it. What went on before the touch already proves nothing:
/// only signs that were calm until then count.
/// </summary>
internal sealed class SignsOfLife : IDisposable
{
    /// <summary>The first signs are the toy's own; the others tell of the whole scene.</summary>
    private const int OwnSigns = 6;

    private readonly Stage stage;
    private readonly SceneObject toy;
    private readonly IDisposable listening;
    private int[] before = [];
    private bool[] wasCalm = [];
    private int sounds;
    private int ownSounds;

    public SignsOfLife(Stage stage, SceneObject toy)
    {
        this.stage = stage;
        this.toy = toy;
        listening = R3.ObservableSubscribeExtensions.Subscribe(stage.Get<SoundSystem>().Started, Hear);
    }

    /// <summary>It lies on the toy, or is in its hand: what it does is no answer of the toy's.</summary>
    public SceneObject? Ignored { get; init; }

    /// <summary>Nothing at all went on between the last two looks.</summary>
    public bool AreCalm => wasCalm.Length > 0 && Array.TrueForAll(wasCalm, calm => calm);

    public void Remember() => before = Read();

    /// <summary>Finds out which signs have been calm since <see cref="Remember"/>.</summary>
    public void Compare()
    {
        int[] now = Read();
        wasCalm = [.. now.Zip(before, (a, b) => a == b)];
        before = now;
    }

    /// <summary>
    /// True when a calm sign has changed. If the toy itself was never calm there is no way to tell, and it gets the benefit of the doubt.
    /// </summary>
    public bool Show()
    {
        int[] now = Read();
        for (int i = 0; i < now.Length; i++)
        {
            if (wasCalm[i] && now[i] != before[i])
            {
                return true;
            }
        }

        return !wasCalm.AsSpan(0, OwnSigns).Contains(true);
    }

    /// <summary>True when the toy itself does what it didn't do before, or never was calm.</summary>
    public bool ShowOwn()
    {
        int[] now = Read();
        bool isCalm = false;
        for (int i = 0; i < OwnSigns; i++)
        {
            if (wasCalm[i] && now[i] != before[i])
            {
                return true;
            }

            isCalm |= wasCalm[i];
        }

        return !isCalm;
    }

    /// <summary>Without those who sit on it or lie there: they answer for themselves.</summary>
    public static IEnumerable<Component> OwnParts(SceneObject thing) =>
        thing.GetAll<Component>()
            .Concat(thing.Transform.Children.Where(child => !SceneCast.IsTouchable(child.SceneObject))
                .SelectMany(child => OwnParts(child.SceneObject)));

    public void Dispose() => listening.Dispose();

    private void Hear(PlayingSound sound)
    {
        sounds++;
        ownSounds += sound.Origin?.IsBelow(toy.Transform) == true && (Ignored == null || !sound.Origin.IsBelow(Ignored.Transform)) ? 1 : 0;
    }

    private int[] Read()
    {
        // Apart, since a thing that walks may still grow, and one that swings may still jump.
        HashCode places = new(), heights = new(), turns = new(), sizes = new(), looks = new();
        foreach (Component part in OwnParts(toy))
        {
            looks.Add(part.IsOn);
            switch (part)
            {
                case Transform transform:
                    places.Add((transform.Position.X, transform.Position.Z));
                    heights.Add(transform.Position.Y);
                    turns.Add(transform.LocalRotation);
                    sizes.Add(transform.LocalScale);
                    break;
                case Label label:
                    looks.Add((label.text, label.color));
                    break;
                case SceneLabel label:
                    looks.Add((label.text, label.color));
                    break;
                case Graphic graphic:
                    looks.Add(graphic.color);
                    break;
                case SpriteRenderer sprite:
                    looks.Add((sprite.color, sprite.sprite));
                    break;
                case Animator animator:
                    looks.Add(HashOfStates(animator));
                    break;
            }
        }

        int shown = SceneCast.All(stage).Count(candidate => candidate.ActiveInHierarchy);
        return [ownSounds, places.ToHashCode(), heights.ToHashCode(), turns.ToHashCode(), sizes.ToHashCode(), looks.ToHashCode(), sounds, shown];
    }

    private static int HashOfStates(Animator animator)
    {
        var states = new HashCode();
        for (int layer = 0; layer < animator.LayerCount; layer++)
        {
            states.Add(animator.CurrentState(layer).State);
        }

        return states.ToHashCode();
    }
}
