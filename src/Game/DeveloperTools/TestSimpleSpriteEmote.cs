using Bravonauts.Casting;
using Bravonauts.Emotes;
using R3;

namespace Bravonauts.DeveloperTools;

/// <summary>Tries out a thought: a hero has it as soon as the scene starts, and forgets it soon.</summary>
public sealed class TestSimpleSpriteEmote : Component
{
    private const float LongestThought = 2;

    [Required] public MonoActor? hero;
    [Required] public EphermeralSpriteEmoteFactory? emoteFactory;

    protected override void OnStart() =>
        hero!.GetActorComponent<IEmoteComponent>()!.Activate(emoteFactory!).Until(After.Seconds(LongestThought)).Subscribe().AddTo(this);
}
