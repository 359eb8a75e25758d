/*
 * Keeps the sound names that the controller, the star and the selection screen share, so that a
 * loop is stopped under the same name that started it. Fade looks the name up in the stage's
 * SoundSystem.
 */
namespace quillory.prototyping.starbrave.maze;

internal static class MazeSounds
{
    public const string EngineRev = "sfx_Zbv_motorbike_engine_rev";
    public const string EngineLoop = "sfx_Zbv_motorbike_engine_loop";
    public const string TyreSkid = "sfx_Zbv_tyre_skid";
    public const string Beep = "sfx_Zbv_standardCar_beep_01";
    public const string Success = "sfx_Zbv_general_success_01";
    public const string CelebrationVO = "vo_Zbv_starbrave_Celebrate";
    public const string Transition = "sfx_Zbv_jigsaw_item_transition";
    public const string StarAppear = "sfx_Zbv_jigsaw_star_sequence";
    public const string Bump = "sfx_Zbv_slide_down_bump";
    public const string ShieldTap = "sfx_Zbv_trumpets fanfare";

    /// <summary>
    /// Nothing happens when no group is found, so callers may fade an engine loop without checking
    /// whether it runs.
    /// </summary>
    public static void Fade(Transform at, string sound, float seconds = 0.2f) => at.Stage.Get<SoundSystem>().FindGroup(sound)?.Stop(seconds);
}
