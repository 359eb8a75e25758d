/*
 * Answers who is nearest, farthest or best to throw at among activityCharacters. All searches
 * start from Candidates, which drops those who can't be meant, then narrow by kind and rank by
 * distance. Each returns false with null when nobody is left, so callers need a branch for that.
 */
using System.Diagnostics.CodeAnalysis;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>Who of all who are here is meant. Nobody who flies or hangs from a finger; of two as near, who came first.</content>
internal sealed partial class SnowFunActivityController
{
    /// <summary>
    /// In units of distance. Somebody 10 away with three hits ranks as 4, behind somebody 5 away
    /// with none.
    /// </summary>
    private const float HitIsWorth = 2;

    /// <summary>
    /// Children are left out here, even when they are nearer. idleOnly and unpeggedOnly each narrow
    /// the choice further, and both are off unless asked for.
    /// </summary>
    public bool TryGetClosestHero(Vector3 fromPos, [NotNullWhen(true)] out Character? hero,
        Character? exceptionCharacter = null, bool idleOnly = false, bool unpeggedOnly = false)
    {
        hero = Candidates(exceptionCharacter, idleOnly, unpeggedOnly).Where(static character => character is not Kid)
            .MinBy(character => Vector3.Distance(character.Transform.Position, fromPos));
        return hero != null;
    }

    public bool TryGetFurthestHero(Vector3 fromPos, [NotNullWhen(true)] out Character? hero,
        Character? exceptionCharacter = null, bool idleOnly = false, bool unpeggedOnly = false)
    {
        hero = Candidates(exceptionCharacter, idleOnly, unpeggedOnly).Where(static character => character is not Kid)
            .MaxBy(character => Vector3.Distance(character.Transform.Position, fromPos));
        return hero != null;
    }

    /// <summary>
    /// The counterpart for children: the same filters, but only a Kid passes.
    /// </summary>
    public bool TryGetClosestKid(Vector3 fromPos, [NotNullWhen(true)] out Character? kid,
        Character? exceptionCharacter = null, bool idleOnly = false, bool unpeggedOnly = false)
    {
        kid = Candidates(exceptionCharacter, idleOnly, unpeggedOnly).Where(static character => character is Kid)
            .MinBy(character => Vector3.Distance(character.Transform.Position, fromPos));
        return kid != null;
    }

    /// <summary>Of those who stand about on the ground.</summary>
    private bool TryGetClosestCharacter(Vector3 fromPos, [NotNullWhen(true)] out Character? closest, Character? exceptionCharacter = null)
    {
        // Stricter than the other searches: whoever is on a peg is out, and IsFree must agree as
        // well. Grown-ups and children both count.
        closest = Candidates(exceptionCharacter, idleOnly: false, unpeggedOnly: true).Where(IsFree)
            .MinBy(character => Vector3.Distance(character.Transform.Position, fromPos));
        return closest != null;
    }

    /// <summary>The farthest grown-up who is to be seen; each hit that somebody took counts as two steps nearer.</summary>
    private bool PickSnowballThrowTargetHero(Vector3 fromPos, [NotNullWhen(true)] out Character? target, Character exceptionCharacter)
    {
        // Pegs are no hindrance, so somebody on the hill or the sled can be a target.
        target = Candidates(exceptionCharacter, idleOnly: false, unpeggedOnly: false)
            .Where(static character => character is not Kid && character.IsVisible)
            .MaxBy(character => Vector3.Distance(character.Transform.Position, fromPos) - HitIsWorth * HitsOf(character));
        return target != null;
    }

    /// <summary>
    /// Runs only when a caller ranks the result, so it sees the characters as they are then. A null
    /// exception excludes nobody.
    /// </summary>
    private IEnumerable<Character> Candidates(Character? exceptionCharacter, bool idleOnly, bool unpeggedOnly) =>
        activityCharacters.Where(character => character != exceptionCharacter && !character.IsInAir && !character.IsDragged
            && (!idleOnly || character.IsIdle()) && (!unpeggedOnly || !character.ConnectivityAgent.AttachedPeg.Exists()));
}
