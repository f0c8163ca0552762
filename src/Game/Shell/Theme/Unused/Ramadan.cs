namespace Tarvo.Game.Shell.Theme.Unused;

/// <summary>The prayers of a day, by which a theme for Ramadan may change.</summary>
public enum RAMADAN_TIMES { FAJR, DHUHR, ASR, MAGHRIB, ISHA }

/// <summary>Who and what may appear in such a theme.</summary>
public enum RAMADAN_CHARACTERS { BOZA, CANNON, DRUMMER, HACIVAT, KARAGOZ }
