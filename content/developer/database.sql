-- The table that the verification loop writes to. The error log tables that the replay tools read are filled by the log server's operators.
CREATE DATABASE IF NOT EXISTS test CHARACTER SET utf8mb4;
CREATE TABLE IF NOT EXISTS test.replay_info (
  id INT UNSIGNED AUTO_INCREMENT PRIMARY KEY,
  device_info TEXT NOT NULL,
  log_info TEXT NOT NULL,
  cs_battle_replay_info MEDIUMBLOB NOT NULL
);
