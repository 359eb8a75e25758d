namespace Bravonauts.Places.Tests;

/// <summary>Who has time and what sounds before a toy is touched. When its story is over, it is so again.</summary>
internal sealed class BeforeTouch
{
    private const float SecondsBetweenLooks = 0.5f;

    private readonly Scene scene;
    private readonly SoundChannel music;
    private readonly HashSet<string> loops;
    private readonly MonoActor[] idle;

    public BeforeTouch(Scene scene)
    {
        this.scene = scene;
        music = scene.Stage.Get<SoundSystem>().Bus("Music");
        loops = [.. Loops()];
        idle = [.. scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Idle))];
    }

    /// <summary>What is different for so long without a break.</summary>
    public string[] WhatStays(float seconds)
    {
        string[] stays = [.. Differences()];
        for (float end = Time.Now + seconds; stays.Length > 0 && Time.Now < end;)
        {
            scene.Stage.Run(SecondsBetweenLooks);
            stays = [.. stays.Intersect(Differences())];
        }

        return stays;
    }

    private IEnumerable<string> Differences() =>
    [
        .. Loops().Except(loops).Select(static sound => $"{sound} goes on"),
        .. idle.Where(static it => it.Exists() && !it.Has(Traits.Idle))
            .Select(actor => $"{scene.Container.Require<ICastingService>().GetActorOwner(actor)?.GetType().Name} keeps somebody"),
        .. music.Volume < 1 ? (string[])["The music is silent"] : [],
    ];

    /// <summary>Noises that go on until somebody stops them are called so, and music isn't.</summary>
    private IEnumerable<string> Loops() =>
        scene.Stage.Get<SoundSystem>().Playing.Select(static sound => sound.Clip.Name)
            .Where(static name => name.EndsWith("_loop", StringComparison.Ordinal));
}
