/*
 * Selects a fighter's area and facing: 0 degrees for Player, 180 for Enemy.
 */
namespace Proj_serka.Fight;

public enum CampType { Player, Enemy }
