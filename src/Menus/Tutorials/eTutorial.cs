namespace Gorvash.Menus;

/// The names are the ids under which the server remembers them. Of several that could start, the first is tried first.
public enum eTutorial
{
    TUTORIAL_GAMEPLAY,
    TUTORIAL_NAME,
    TUTORIAL_MAIN_MENU,
    TUTORIAL_HERO_ROAD,
    TUTORIAL_GORVASH_PASS,
    TUTORIAL_LEVEL_UP,
    TUTORIAL_SHOP,
    TUTORIAL_ESENCE,
    TUTORIAL_NEW_CHARACTER,
    TUTORIAL_SKILL_TREE,
    TUTORIAL_MAIN_MENU_02,
    TUTORIAL_ELO_REWARDS,
    NONE = 99,
}
