namespace Bravonauts.Places.Tests;

/// <content>What a child may miss that just plays about: ends of long stories, which have tests of their own, and what is left to chance.</content>
public sealed partial class OnTheWayTests
{
    private static readonly string[] Seldom =
    [
        // Anywhere: way out, wings of heroes who walk, and which line of several somebody says.
        "urtains/Curtain", "Wings/Beating", "sound vo_",

        // Academy: only who plays on and on hears the higher platforms, and sees every pose.
        "sfx_platform_", "wall_rushes", "move Model/",

        // Building site: the fight in the sand, and what the digger finds.
        "sfx_sand_", "sfx_boulder_", "tsd_victory", "rabbit", "sfx_drills", "road_cracks", "crowd_ohh", "all_fallen", "off_to_work", "sfx_heave",
        "digger_hiss", "digger_loads", "lorry_stops", "Dunegrit", "is a threat", "Arrival", " comes in tsd", "Building destroyed", "Burrow/",
        "Motorbike/", "Treasure chest/", "Thudd came down", "More pieces",

        // Funfair.
        "line_pulley", "sfx_big_star", "Ferris wheel is cranked", "A star is on its way", "All stars are there", "The line is empty",
        "The stars come out",

        // Park: Cacklor's raid, and the jigsaw.
        "park_rescue", "park_board", "park_line_holds", "park_pull", "pizza_spins", "CacklorActivity", "JigsawController", "Puppet",

        // Party tower: all instruments at once, and who comes in from the rooms or gets into the wind.
        "balloonhunt_", "whirlwind", "dizzy", "wind_tunnel", "into_bubble", "shrinking", "mus_phpt_record", "phpt_tile", "rooftop_door_sparks",
        "paper_plane", "bee_loops", "Party bee/Loop", "cloud_whizzes", "phpt_scratch", "phpt_hare", "phpt_speaker", "wire_wobbles",
        "alloons were c", "tower has light", "giant table is laid", "Model/Standing",

        // Road trip.
        "poab_intro", "poab_campfire", "road_cactus", "road_scratch", "banana_ui_splat", "concert_dial", "concert_trans_out", "mus_concert_beat",
        "mus_concert_solo", "ToTheConcert", "concert_krakoll", "concert_zaps", "concert_music_blast",

        // Robots: prizes, and robots that shoot at bricks.
        "vtdt_prize", "vtdt_brick_shot", "vtdt_spark_shot", "ComesBack", "LeaveRange", "PracticeIsOver",

        // Space: one rescue follows the other.
        "space_wish", "space_planet", "FreeFlight", "EnergyBricks", "VoltanIntro", "FlyingWishgem", "PlanetExplore",

        // Station: which toys the bricks become is chance, and plants and console ask for patience.
        "babs_murmur", "babs_tap", "babs_beam", "astblast_item", "Score step", "Prize caught", "babs_machine", "babs_toy",
        "babs_rocket", "babs_sun", "babs_lamp", "babs_galaxy", "PlantMapping",
        "AirlockOpens", "Darkens", "Is dark", "LabIsNew", "Lightens", "MachineWorks", "Most points", "VisitorsWait", "WrongNeedMet",

        // Sea: who is lost there is found by whoever goes and looks.
        "vuw_treasure_chest", "stone_bursts", "voltan_blast", "out of the cave", "Cave rescue", "whales_reunited",
        "baby whale has its mother",

        // Street: a car has to be charged to the brim, a cat to be fetched, a maze to be driven through.
        "electric_buzz", "car_charg", "squeaky_wipe", "positive_hit", "sfx_branch", "spring_04", "Zbv_sparkle", "street_bin", "street_bag",
        "lid_open", "street_car", "slosh", "Street bin/", "Battery/", "Bucket/", "Frame/", "PlayerPiece/", "MotorbikeMaze",

        // Town: the villain comes when three cars are full.
        "Sparkjaw appears", "Windmill is whole", "BrokenWindmill", "event Intro in KVS_main", "kvs_byo_ui", "star_collect_panel",

        // Trick or treat: mirrors and cups.
        "cups_swap", "mirror_blocker", "tot_ghost", "tot_doorbell", "tot_lick", "laser", "pumpkin_stencil", "is smashed", "beam has arrived",
        "treat is", "LaserPuzzle",

        // Winter fun: tea in the right order.
        "whoosh_swish", "snow_skidding", "jet_pack", "Tea ", "sleigh/Rocks", "Ring explosion", "PuzzlesWorkshop",

        // Winter sports: all the way up, and down on skis.
        "mountain_cone", "bws_ski", "has skied", "SkiSlopeController",

        // Zoo.
        "nc_digging", "All animals returned",
    ];
}
